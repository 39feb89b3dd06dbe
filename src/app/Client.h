#pragma once
#include "app/Options.h"

// Runs the client until it is closed, interrupted or out of frames. Answers the program's exit code.
int RunClient(const Options& options);
