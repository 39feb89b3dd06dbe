#include "features/prison/PrisonManager.h"

static const LoginDataEntry<PrisonManager> prisonManagerEntry;
