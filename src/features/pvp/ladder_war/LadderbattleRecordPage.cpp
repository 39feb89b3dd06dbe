#include "ui/pages/QXPage.h"

// Without behaviour of its own, as yet.
class LadderbattleRecordPage : public QXPage {};
static PageClass<LadderbattleRecordPage> ladderBattleRecordEntry{"LadderbattleRecordPage", PopUp};
