import type { ScoringDimension } from '@/api/scoring'

/** By what a house is rated that the company may sign and renovate. An answer names an option by its place: their order must stay. */
export const scoringDimensions: readonly ScoringDimension[] = [
  {
    id: 'dimension1', title: '地段价值', weight: 13, sections: [
      {
        key: 'school_level', title: '学区等级（互斥单选）', type: 'radio', options: [
          { label: '省/市重点学区（稳定入学政策）', score: 4 },
          { label: '区重点学区', score: 2 },
          { label: '普通学区', score: 1 },
        ],
      },
      {
        key: 'transport', title: '交通条件（互斥单选）', type: 'radio', options: [
          { label: '地铁1km内', score: 4 },
          { label: '地铁1-2km/公交枢纽300m内', score: 2 },
          { label: '仅普通公交覆盖', score: 1 },
        ],
      },
      {
        key: 'facilities', title: '配套水平（互斥单选）', type: 'radio', options: [
          { label: '1km内商超+医院+便民全配套', score: 2 },
          { label: '仅满足日常购物', score: 1 },
          { label: '配套待完善', score: 0.5 },
        ],
      },
      {
        key: 'advantages', title: '附加优势（非互斥多选）', type: 'checkbox', options: [
          { label: '区域无噪音/污染（无高架桥、垃圾场）', score: 1 },
          { label: '周边有公园/学校（非学区房也可选）', score: 0.8 },
          { label: '近1-2年有地铁/商圈规划', score: 0.7 },
          { label: '小区物业评级≥3星', score: 0.5 },
        ],
      },
      {
        key: 'location_deduct', title: '扣分项（多选）', type: 'checkbox', options: [
          { label: '周边有垃圾场/高架桥/殡仪馆', score: -3 },
          { label: '周边有2项及以上不利因素', score: -5 },
          { label: '房源列入拆迁规划', score: -5 },
          { label: '无扣分项', score: 0 },
        ],
      },
    ],
  },
  {
    id: 'dimension2', title: '装修残值', weight: 10, sections: [
      {
        key: 'decoration_age', title: '装修年限（互斥单选）', type: 'radio', options: [
          { label: '5年内简装（无明显破损）', score: 4 },
          { label: '5-10年简装（局部需修补）', score: 2.5 },
          { label: '毛坯/10年以上老装修（需全改）', score: 1 },
        ],
      },
      {
        key: 'decoration_quality', title: '装修品质（非互斥多选）', type: 'checkbox', options: [
          { label: '水电/防水有5年内检修记录', score: 1.5 },
          { label: '原装修用E0级板材/环保漆', score: 1.2 },
          { label: '门窗/地板可复用（无需更换）', score: 1 },
          { label: '墙面/天花板无空鼓/开裂', score: 1 },
          { label: '厨卫洁具功能正常', score: 1.3 },
        ],
      },
      {
        key: 'decoration_deduct', title: '扣分项（多选）', type: 'checkbox', options: [
          { label: '原装修甲醛超标', score: -2.5 },
          { label: '有结构性裂缝/渗水', score: -4.5 },
          { label: '水电需全改', score: -2.5 },
          { label: '无扣分项', score: 0 },
        ],
      },
    ],
  },
  {
    id: 'dimension3', title: '业主急售程度', weight: 8, sections: [
      {
        key: 'urgent_reason', title: '急售原因（互斥单选）', type: 'radio', options: [
          { label: '资金周转（能提供流水/负债证明）', score: 3.5 },
          { label: '置换（已签购房合同）', score: 2.5 },
          { label: '债务压力（能提供书面说明）', score: 1.5 },
          { label: '无明确急售原因', score: 0 },
        ],
      },
      {
        key: 'urgent_behavior', title: '急售行为（非互斥多选）', type: 'checkbox', options: [
          { label: '近30天内主动降价≥5%', score: 1.5 },
          { label: '挂牌超180天', score: 1 },
          { label: '接受全款/15天内短周期付款', score: 1 },
          { label: '同意"成交后7天内交房"', score: 1 },
        ],
      },
      {
        key: 'urgent_deduct', title: '扣分项（多选）', type: 'checkbox', options: [
          { label: '急售为转嫁隐性问题（如已知漏水仍急售）', score: -4.5 },
          { label: '声称急售但拒绝议价', score: -2.5 },
          { label: '仅口头称急售，无任何证明材料', score: -1 },
          { label: '无扣分项', score: 0 },
        ],
      },
    ],
  },
  {
    id: 'dimension4', title: '政策合规性', weight: 10, sections: [
      {
        key: 'property_years', title: '产权年限（互斥单选）', type: 'radio', options: [
          { label: '70年住宅', score: 3 },
          { label: '40年商业/50年工业（非住宅）', score: 1 },
        ],
      },
      {
        key: 'property_status', title: '产权状态（非互斥多选）', type: 'checkbox', options: [
          { label: '满五唯一', score: 2 },
          { label: '满二', score: 1.5 },
          { label: '非限购/限售房', score: 1.5 },
          { label: '无违建/历史遗留问题', score: 1 },
          { label: '无租约/租约可提前解除', score: 1 },
        ],
      },
      {
        key: 'policy_deduct', title: '扣分项（多选）', type: 'checkbox', options: [
          { label: '有租约且无法解除', score: -2.5 },
          { label: '有违建未整改', score: -3.5 },
          { label: '限售期内/共有产权人未同意出售', score: -3.5 },
          { label: '无扣分项', score: 0 },
        ],
      },
    ],
  },
  {
    id: 'dimension5', title: '房屋隐性瑕疵', weight: 8, sections: [
      {
        key: 'defect_bonus', title: '加分项（非互斥多选）', type: 'checkbox', options: [
          { label: '有1年内水电无问题的专业检测报告', score: 2 },
          { label: '有1年内墙体无问题的专业检测报告', score: 2 },
          { label: '有1年内管道无问题的专业检测报告', score: 2 },
          { label: '有漏水/空鼓等修复记录（已修复）', score: 1 },
          { label: '业主书面承诺无隐性问题', score: 1 },
        ],
      },
      {
        key: 'defect_deduct', title: '扣分项（多选）', type: 'checkbox', options: [
          { label: '检测发现1项未修复隐性问题（如漏水/空鼓）', score: -3 },
          { label: '检测发现2项及以上未修复隐性问题', score: -3.5 },
          { label: '业主拒绝提供检测报告且不承诺无隐性问题', score: -1 },
          { label: '无扣分项', score: 0 },
        ],
      },
    ],
  },
  {
    id: 'dimension6', title: '业主配合度', weight: 10, sections: [
      {
        key: 'cooperation_bonus', title: '加分项（非互斥多选）', type: 'checkbox', options: [
          { label: '接受独家代理', score: 3 },
          { label: '同意保底价', score: 2 },
          { label: '看房时间灵活（如周末/晚间可看）', score: 2 },
          { label: '过户/签字等流程响应≤24小时', score: 2 },
          { label: '愿意参与后期客诉协商', score: 1 },
        ],
      },
      {
        key: 'cooperation_deduct', title: '扣分项（多选）', type: 'checkbox', options: [
          { label: '1次临时爽约/提额外要求', score: -3 },
          { label: '2次及以上临时爽约/提额外要求', score: -4 },
          { label: '装修过程中无理干涉施工（如随意改方案）', score: -2.5 },
          { label: '无扣分项', score: 0 },
        ],
      },
    ],
  },
  {
    id: 'dimension7', title: '价格安全性', weight: 11, sections: [
      {
        key: 'price_bonus', title: '加分项（非互斥多选）', type: 'checkbox', options: [
          { label: '低于同户型真实成交价10%', score: 5 },
          { label: '低于同户型真实成交价5%-10%', score: 4 },
          { label: '税费全转嫁（买方承担所有税费）', score: 3 },
          { label: '房屋无抵押/查封', score: 2 },
          { label: '可做交易资金监管（保障回款）', score: 1 },
        ],
      },
      {
        key: 'price_deduct', title: '扣分项（多选）', type: 'checkbox', options: [
          { label: '房价高于区域成交价10%且业主拒绝调价', score: -4 },
          { label: '房屋有民间抵押（非银行抵押）', score: -5 },
          { label: '房屋存在产权纠纷（如继承未过户）', score: -5.5 },
          { label: '无扣分项', score: 0 },
        ],
      },
    ],
  },
  {
    id: 'dimension8', title: '改造潜力', weight: 6, sections: [
      {
        key: 'renovation_bonus', title: '加分项（非互斥多选）', type: 'checkbox', options: [
          { label: '可改三房（如两房改三房）', score: 2 },
          { label: '可改双卫（如单卫改双卫）', score: 2 },
          { label: '拆改少（仅非承重墙，无需动主体）', score: 1 },
          { label: '改造方案符合住建审批要求（无违规风险）', score: 1 },
        ],
      },
      {
        key: 'renovation_deduct', title: '扣分项（多选）', type: 'checkbox', options: [
          { label: '改造后需额外申请规划许可（如外立面改造）', score: -3 },
          { label: '改造需拆承重墙（违规风险高）', score: -2.5 },
          { label: '改造需大额投入（成本≥总价5%）', score: -0.3 },
          { label: '无扣分项', score: 0 },
        ],
      },
    ],
  },
  {
    id: 'dimension9', title: '垫资安全保障', weight: 6, sections: [
      {
        key: 'guarantee_bonus', title: '加分项（非互斥多选）', type: 'checkbox', options: [
          { label: '接受"卖不掉则业主回购+赔偿50%装修款"条款', score: 3 },
          { label: '业主同意用该房产做垫资担保（如抵押）', score: 2 },
          { label: '缴纳装修垫资保证金≥30%（覆盖部分风险）', score: 1 },
        ],
      },
      {
        key: 'guarantee_deduct', title: '扣分项（多选）', type: 'checkbox', options: [
          { label: '拒绝垫资担保但仅同意回购条款（无保障）', score: -3 },
          { label: '拒绝垫资担保且拒绝回购条款（无止损渠道）', score: -2.5 },
          { label: '缴纳的装修垫资保证金≤10%（覆盖不足）', score: -0.3 },
          { label: '无扣分项', score: 0 },
        ],
      },
    ],
  },
  {
    id: 'dimension10', title: '去化速度', weight: 7, sections: [
      {
        key: 'sales_bonus', title: '加分项（非互斥多选）', type: 'checkbox', options: [
          { label: '同户型月成交≥3套（区域热度高）', score: 3 },
          { label: '周边1-2年内有地铁/学校/商圈落地（规划利好）', score: 2 },
          { label: '同小区同户型竞品＜3套（竞争小）', score: 1 },
          { label: '业主同意"市场下跌超5%时共同承担降价损失"', score: 1 },
        ],
      },
      {
        key: 'sales_deduct', title: '扣分项（多选）', type: 'checkbox', options: [
          { label: '区域房价月跌幅超3%且业主拒绝调价', score: -4 },
          { label: '区域房价连续6个月下跌（市场下行）', score: -2.5 },
          { label: '同小区竞品降价抛售（被迫跟进降价）', score: -0.3 },
          { label: '无扣分项', score: 0 },
        ],
      },
    ],
  },
  {
    id: 'dimension11', title: '风险兜底', weight: 7, sections: [
      {
        key: 'risk_bonus', title: '加分项（非互斥多选）', type: 'checkbox', options: [
          { label: '业主同意违约赔付≥全额装修款（如违约赔100%装修费）', score: 3 },
          { label: '履约保证金≥成交价2%（锁定违约成本）', score: 3 },
          { label: '同意"违约后15日内完成赔付"（缩短追偿周期）', score: 1 },
        ],
      },
      {
        key: 'risk_deduct', title: '扣分项（多选）', type: 'checkbox', options: [
          { label: '履约保证金≤成交价1%（不足覆盖违约损失）', score: -3 },
          { label: '拒绝明确违约赔付金额（无追偿依据）', score: -2.5 },
          { label: '拒绝约定赔付时限（如"违约后再说"）', score: -0.3 },
          { label: '无扣分项', score: 0 },
        ],
      },
    ],
  },
  {
    id: 'dimension12', title: '客群适配度', weight: 4, sections: [
      {
        key: 'customer_bonus', title: '加分项（非互斥多选）', type: 'checkbox', options: [
          { label: '匹配刚需客群（如小户型/低总价）', score: 3 },
          { label: '匹配改善客群（如大户型/好配套）', score: 3 },
          { label: '匹配学区客群（如对口优质学校）', score: 3 },
          { label: '区域同类客群需求占比≥40%（客群基数大）', score: 2 },
        ],
      },
      {
        key: 'customer_deduct', title: '扣分项（多选）', type: 'checkbox', options: [
          { label: '仅匹配小众客群（如超大户型/老破小高总价）', score: -2 },
          { label: '无明确目标客群（如户型尴尬，刚需嫌小、改善嫌差）', score: -0.8 },
          { label: '无扣分项', score: 0 },
        ],
      },
    ],
  },
]
