#include "features/prison/PrisonManager.h"

static const LoginDataEntry<PrisonManager> entry;
