#pragma once
#include "StandardHeaders.h"

#include "base/Log.h"
#include "base/The.h"
#include "engine/templates/Class.h"
#include "engine/templates/Ui.h"
#include "engine/widgets/Event.h"
