#pragma once
#include "render/models/animator/AnimatorCtrl.h"

// The animation control that every hero, monster and ship carries on its root.
class SailorAnimation : public AnimatorCtrl {};
extern template ClassInfo& ClassInfo::Of<SailorAnimation>();
