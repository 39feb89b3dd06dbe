#include "ui/texts/UGUIGradient.h"

static Class<UGUIGradient> uGUIGradientEntry{"UGUIGradient"};

template ClassInfo& ClassInfo::Of<UGUIGradient>();
