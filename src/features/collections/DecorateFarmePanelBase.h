#pragma once
#include "framework/core/CommonMonoBase.h"

// The base of what the tabs of the "DecorateFramePage" show. The page opens and closes them.
class DecorateFarmePanelBase : public CommonMonoBase {};
