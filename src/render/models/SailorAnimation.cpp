/*
 * Holds the one instantiation of `ClassInfo::Of` that the header declares extern.
 */
#include "render/models/SailorAnimation.h"

#include "engine/templates/Class.h"

static Class<SailorAnimation> sailorAnimationEntry{"SailorAnimation"};

template ClassInfo& ClassInfo::Of<SailorAnimation>();
