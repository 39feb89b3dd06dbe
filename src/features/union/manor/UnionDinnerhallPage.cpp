/*
 * Shows the banquet pop-up under the name UIUnionPartyPage and asks the server for the union's
 * banquet information at each opening.
 */
#include "data/union/UnionData.h"
#include "protocol/union_buildings.h"
#include "ui/pages/QXPage.h"

// The hall for the union's banquets.
class UnionDinnerhallPage : public QXPage {
 public:
  void DoOpen() override {
    QXPage::DoOpen();
    Ask(msg::CSGetBanquetInfo{.unionId = Data<UnionData>().unionId});
  }
};

static PageClass<UnionDinnerhallPage> unionDinnerhallPageEntry{"UIUnionPartyPage", PopUp};
