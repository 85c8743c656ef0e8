#pragma once

void LYRResetIo();  // tests: forgets servers, providers, registered classes and silent web servers
