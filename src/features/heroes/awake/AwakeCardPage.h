/*
 * Declares a page of hero cards and the card itself. A card keeps the two ids of its item and
 * hands them out through clickEvent, so the request and the reply concern the page alone.
 */
#pragma once
#include "features/heroes/awake/AwakePageParams.h"
#include "ui/pages/QXPage.h"
#include "ui/pictures/TextureKit.h"

namespace msg {
struct PromoteRecruitItem;
struct SCSwitchPromoteRecruitHero;
}

class AwakeCardCell : public Component {
 public:
  Callback<void(int64_t activityId, int heroId)> clickEvent;
  void SetData(const msg::PromoteRecruitItem& item);

 private:
  void ClickHeroCard() { clickEvent(activityId, heroId); }

  Ui<Button> cardBtn{this, "cardBtn", &AwakeCardCell::ClickHeroCard};
  Ui<TextureKit> textureKit{this, "textureKit"};
  Ui<Text> heroName{this, "heroName"};
  Ui<Node> chosen{this, "chosen"};
  // Both ids come from SetData, which has to run before a press can report anything but zeros.
  int64_t activityId = 0;
  int heroId = 0;
};

// Which hero the recruiting of promoted ones is about.
class AwakeCardPage : public QXPage {
 public:
  using Parameter = AwakeCardPageParam;
  static Parameter Sample();
  void DoOpen() override;

 private:
  void Choose(int64_t activityId, int heroId);
  void SCSwitchPromoteRecruitHero(const msg::SCSwitchPromoteRecruitHero& reply);

  Cell<AwakeCardCell> heroCell{this, "heroCell"};
  // 0 while no item has been marked as selected.
  int selectHeroId = 0;
};
