import Quill from 'quill'

/** In the browser the framework's text editor looks for its parts on the window, and would fetch them from the net. */
Object.assign(window, { Quill, hljs: {} })
