#pragma once
#include "base/Any.h"

void OpenPage(const std::string& pageName, Any option = {});
