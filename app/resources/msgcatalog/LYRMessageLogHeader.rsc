LYRMessageLogHeader.MessageLog.Icon.Normal = dialog-messages
