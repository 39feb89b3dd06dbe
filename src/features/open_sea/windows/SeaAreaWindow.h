#pragma once
#include "engine/text/Text.h"
#include "features/open_sea/windows/UnderSea.h"
#include "features/open_sea/windows/WindowArgs.h"
#include "ui/pages/QXPage.h"
#include "ui/pictures/TextureKit.h"

// Marks how deep a prize lies. While that is below the window, it waits at the edge with an arrow.
class WindowPrizeIcon : public Component {
 public:
  int GetDeepth = 0;  // metres

  void SetPrizeIcon(int metres);
  void Follow(float prizeY, float lowest);
  void SetReached(bool isReached) { get.SetActive(isReached); }

 private:
  Ui<Text> deepth{this, "deepth"};
  Ui<Node> arrow{this, "arrow"}, get{this, "get"};
};

// A diver goes down to one or both of two prizes, as deep as the server has decided, and comes up again.
class SeaAreaWindow : public QXPage {
 public:
  static SeaAreaWindowArgs Sample();
  static constexpr auto Intended = "closes close";  // by itself
  void DoOpen() override;

 private:
  static constexpr float step = 48;            // between two lines of the ruler
  static constexpr float first = 2, last = 9;  // lines between which the diver moves

  void Measure(const msg::KraDivingInfo& info);
  Routine Dive();
  void ShowAt(float way);  // 0 to 1
  void PlaceDiver(float way);

  Ui<Node> pageRoot{this, "pageRoot"};
  Ui<UGUITweenScale> contentScale{this, "contentScale"};
  Ui<UnderSea> underSea{this, "underSea"};
  Ui<Rect> playerIcon{this, "playerIcon"}, lineGroup{this, "lineGroup"}, signRoot{this, "signRoot"};
  UiList<Text> signNum{this, "signNum", 3};
  UiList<WindowPrizeIcon> icon{this, "icon", 2};
  Ui<Text> currentDeepth{this, "currentDeepth"};
  Setting<float> divingDownTime{this, "divingDownTime", 3.f}, divingTotalTime{this, "divingTotalTime", 9.f};

  int scaleBase = 5;  // metres from one line to the next
  float deepth = 0;   // where the dive ends
};
