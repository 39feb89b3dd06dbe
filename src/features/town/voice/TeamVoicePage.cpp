#include "features/town/voice/TeamVoicePage.h"

static PageClass<TeamVoicePage> teamVoicePageEntry{"TeamVoicePage", PopUp};
