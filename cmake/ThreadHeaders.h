#pragma once
#include "StandardHeaders.h"

#include "base/Log.h"
