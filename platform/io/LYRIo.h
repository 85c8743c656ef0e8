#pragma once

void LYRResetIo();  // for tests: empties LYRIoState
