#include "ui/pages/QXPage.h"

// Pages without behaviour. They are here so that whoever opens them finds them.
class PlayerMailPage : public QXPage {};
static PageClass<PlayerMailPage> playerMailPageEntry{"PlayerMailPage", PopUp};
