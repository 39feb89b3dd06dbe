#include "ui/pages/QXPage.h"

// Pages that only show what their outlines say.
struct UIDealIllegal : QXPage {};
struct ResurrectionTipsPage : QXPage {};
struct ToggleCombatModePage : QXPage {};

static PageClass<UIDealIllegal> dealIllegalEntry{"UIDealIllegal", PopUp};
static PageClass<ResurrectionTipsPage> resurrectionTipsEntry{"ResurrectionTipsPage", PopUp};
static PageClass<ToggleCombatModePage> toggleCombatModeEntry{"ToggleCombatModePage", PopUp};
