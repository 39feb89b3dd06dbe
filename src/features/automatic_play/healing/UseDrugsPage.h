#pragma once
#include "protocol/scene.h"
#include "ui/pages/QXPage.h"
#include "ui/pictures/TextureKit.h"
#include "ui/texts/TimeLeftLabel.h"

// One potion or meal at work: on whom, for how long, and how often yet.
class DrugsCell : public Component {
 public:
  void Init(const msg::SceneBuffInfo& buff);

 private:
  Ui<TextureKit> icon{this, "icon"};
  Ui<Text> drugsName{this, "drugsName"}, heroName{this, "heroName"}, effectDesc{this, "effectDesc"};
  Ui<TimeLeftLabel> effectiveTime{this, "effectiveTime"};
  Ui<Text> effectiveCount{this, "effectiveCount"};
  Ui<Node> counts{this, "counts"};
};

// All of them. It closes with the last.
class UseDrugsPage : public QXPage {
 public:
  void DoOpen() override;
  void UpdateList();

 private:
  Cell<DrugsCell> item{this, "item"};
};
