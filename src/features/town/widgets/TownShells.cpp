#include "ui/pages/QXPage.h"

// Pages that only show what their outlines say.
struct ResurrectionTipsPage : QXPage {};
struct ToggleCombatModePage : QXPage {};

static PageClass<ResurrectionTipsPage> resurrectionTipsEntry{"ResurrectionTipsPage", PopUp};
static PageClass<ToggleCombatModePage> toggleCombatModeEntry{"ToggleCombatModePage", PopUp};
