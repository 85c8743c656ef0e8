LYRAfrMenuBarCmdHdr.LYRAfrMenuBarCmdHdr.Icon.Normal = open-menu-symbolic
