#include "ui/pages/QXPage.h"

namespace {
// Where a fight was lost by power. It only names the ways to grow.
class UIUpgradeRecommendPage : public QXPage {};

const PageClass<UIUpgradeRecommendPage> uIUpgradeRecommendPageEntry{"UIUpgradeRecommendPage", PopUp};
}
