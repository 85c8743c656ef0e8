LYRUnstackWorkbenchHeader.UnstackWorkbench.Icon.Normal = system-log-out
