LYRUnstackWorkbenchHeader.UnstackWorkbench.Icon.Normal = go-previous
