#pragma once
#include "base/Result.h"
#include "ui/pages/PageSettings.h"

// Pages with their samples, for those who make them.

Result<EnteredPage> PageNamed(std::string_view name);  // in any case of letters; the failure lists near names

// After the login.
void ShowSampleOf(const EnteredPage& page);
void PrintSlowestPages();  // opens each in turn
