import type { Id, Picture } from '@/api/types'
import { type FloorPlan, getVillage, saveVillage, type VillageInfo } from '@/api/village'
import { useFieldChecks } from '@/components/form-controller/fieldChecks'
import { asNumber, isEmpty } from '@/components/form-controller/fieldValue'
import { parseFloorPlans } from '@/components/house/floorPlans'
import { type SchoolChoice, schoolChoice } from '@/components/house/schoolChoice'
import { useRecordForm } from '@/composables/useRecordForm'
import type { ChosenPlace } from '@/device/placeChooser'
import { fileIds } from '@/utils/images'
import { goBack } from '@/utils/navigation'
import { useFloorPlanChecks } from './floorPlanChecks'

const figures = ['villageAvgPrice', 'buildingNum', 'houseNum', 'parkingNum', 'parkingFee', 'propertyPrice'] as const
type Figure = (typeof figures)[number]
type Position = 'villagePosX' | 'villagePosY'
type Fields = Omit<Partial<VillageInfo>, Figure | Position | keyof SchoolChoice> & Partial<Record<Figure | Position, string | number>>

interface CommunityForm extends Fields, SchoolChoice {
  /** Absent in a community that never had any. */
  floorPlans?: FloorPlan[]
  pictures: Picture[]
}

/** A community of the city `cityId` that is added, or edited when it has an id. */
export function useCommunityForm(cityId: Id | undefined, id?: Id) {
  const floorPlans = useFloorPlanChecks()
  const checkFields = useFieldChecks<CommunityForm>((form) => ({
    villageName: !form.villageName && '请输入楼盘名称',
    areaId: isEmpty(form.areaId) && '请选择所属区域',
    tradeId: isEmpty(form.tradeId) && '请输入所属商圈',
    villagePosX: isEmpty(form.villagePosX) && '请选择小区坐标位置',
    villageAddress: !form.villageAddress && '请选填写楼盘地址',
    villagePropertyRight: isEmpty(form.villagePropertyRight) && '请选择产权性质',
    ...floorPlans.messages(form.floorPlans ?? []),
  }))

  const record = useRecordForm<CommunityForm, VillageInfo>({
    empty: () => ({ villageName: '', villagePosX: '', villagePosY: '', villageAddress: '', villageBuiltYear: '', floorPlans: [{}], pictures: [] }),
    load: id ? () => getVillage({ id }) : undefined,
    read: (village) => ({
      ...village, ...schoolChoice(village), id, villageBuiltYear: String(village.villageBuiltYear ?? ''), pictures: village.villageIntroImgList ?? [],
      floorPlans: village.houseLayout ? parseFloorPlans(village.houseLayout) : undefined,
    }),
    check(form) {
      floorPlans.check(form.floorPlans ?? [])
      return checkFields(form)
    },
    save({ floorPlans: plans, pictures, ...village }) {
      const pictureIds = fileIds(pictures)
      return saveVillage({
        ...village, ...Object.fromEntries(figures.map((figure) => [figure, asNumber(village[figure])])), cityId,
        villageIntroImg: pictureIds, villageIntroImgList: pictureIds,
        houseLayout: plans ? JSON.stringify(plans.map((plan) => ({ ...plan, houseArea: asNumber(plan.houseArea) }))) : '',
      })
    },
    savedText: '提交成功',
    saved() {
      uni.$emit('refreshPublish')
      goBack()
    },
  })
  const { form } = record

  function chooseDistrict(areaId: Id) {
    // Trade areas belong to their district.
    if (String(areaId) !== String(form.areaId)) form.tradeId = ''
    form.areaId = areaId
  }

  const takePlace = ({ latitude, longitude, address, name }: ChosenPlace) =>
    Object.assign(form, { villagePosX: longitude, villagePosY: latitude, villageAddress: address || name })

  return { ...record, chooseDistrict, takePlace }
}
