LYRUnstackWorkbenchHeader.UnstackWorkbench.Icon.Normal = go-parent-folder
