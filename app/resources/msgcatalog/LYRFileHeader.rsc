LYRFileHeader.FileExit.Icon.Normal = application-exit
LYRFileHeader.FileExit.Accelerator = Ctrl+Q
LYRFileHeader.FileOpen.Icon.Normal = document-open
LYRFileHeader.FileOpen.Accelerator = Ctrl+O
LYRFileHeader.FileNew.Icon.Normal = document-new
LYRFileHeader.FileNew.Accelerator = Ctrl+N
LYRFileHeader.RAZOpenInNewWnd.Icon.Normal = window-new
LYRFileHeader.OpenInNewWnd.Icon.Normal = window-new
