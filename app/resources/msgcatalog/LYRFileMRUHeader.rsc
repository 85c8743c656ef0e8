LYRFileMRUHeader.FileMRU.Icon.Normal = document-open-recent
