#pragma once
#include "startup/assets/AssetManager.h"
