LYRCommandHeaderForSave.FileSave.Icon.Normal = document-save
LYRCommandHeaderForSave.FileSave.Accelerator = Ctrl+S
LYRCommandHeaderForSave.FileSaveAs.Icon.Normal = document-save-as
LYRCommandHeaderForSave.FileSaveAll.Icon.Normal = document-save-all
LYRCommandHeaderForSave.FileSaveAllAs.Icon.Normal = document-save-as
LYRCommandHeaderForSave.FileSave.LongHelpId = File.Save
LYRCommandHeaderForSave.FileSaveAs.LongHelpId = File.Save
LYRCommandHeaderForSave.FileSaveAll.LongHelpId = File.Save
