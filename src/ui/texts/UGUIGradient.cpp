#include "ui/texts/UGUIGradient.h"

static Class<UGUIGradient> entry{"UGUIGradient"};
