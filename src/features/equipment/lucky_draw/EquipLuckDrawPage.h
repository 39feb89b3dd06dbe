/*
 * Declares the page for ticket draws and the parameter that tells it which grade to open with.
 * Server answers fill msgData, SelectGrade picks curConfig from it, and the draw and price methods
 * work from that choice. The workshop scene belongs to the page and lasts from DoOpen to DoClose.
 */
#pragma once
#include "common/PageScene.h"
#include "protocol/equipment_draws.h"
#include "protocol/shop.h"
#include "ui/pages/QXPage.h"
#include "ui/pictures/TextureKit.h"
#include "ui/widgets/CoinAddComponent.h"

class MotionSystem;

struct EquipLuckParam {
  int grade = 0;  // 0: the highest that there is
};

// Draws equipment for tickets, one piece or ten, in a workshop that is loaded beside the scene.
class EquipLuckDrawPage : public QXPage {
 public:
  static constexpr auto Intended = "fight:motionSystem";  // whoever is tapped says what comes to mind
  void DoOpen() override;
  void DoClose(bool immediately) override;

  void DrawOne() { Draw(true); }
  void DrawTen() { Draw(false); }

 private:
  // Used for the request, for the prices and for reading the reply, where a result with times
  // equal to oneNum is shown as a single draw.
  static constexpr int oneNum = 1, tenNum = 10;

  void OnWorkshopReady();

  void OnSCExtractEquipGetInfo(const msg::SCExtractEquipGetInfo& info);
  void OnSCExtractEquip3D(const msg::SCExtractEquip& result);
  void SelectGrade(int grade);
  void RefreshCurTabPanel3D(int grade);
  void RefresTopVolume();
  Routine PlaySwitchEffect3D();
  Routine PlayEffect3D(msg::Ref<msg::SCExtractEquip> result);
  // Covers buttons and tabs together; whoever turns the masks on has to see that they come off
  // again.
  void ShowMasks(bool isShown);

  void Draw(bool isOne);
  int64_t TicketCount() const;

  void OnClickSceneObj(Vec2 point);
  void OpenShop();
  void OpenDecomposePage();
  void OpenPreView();
  void OpenExplain();

  Ui<Node> root{this, "root"};
  Ui<MotionSystem> motionSystem{this, "motionSystem"};
  Ui<CoinAddComponent> volumeComonent{this, "volumeComonent"};
  Ui<Text> topVolumeNum{this, "topVolumeNum"}, onePrice{this, "onePrice"}, tenPrice{this, "tenPrice"};
  Ui<TextureKit> topVolumeImage{this, "topVolumeImage"}, smallBag{this, "smallBag"}, bigBag{this, "bigBag"};
  Ui<Node> buttonMask{this, "buttonMask"}, toggleMask{this, "toggleMask"};
  Ui<Button> drawOne{this, "drawOne", &EquipLuckDrawPage::DrawOne};
  Ui<Button> drawTen{this, "drawTen", &EquipLuckDrawPage::DrawTen};
  Ui<Button> shop{this, "shop", &EquipLuckDrawPage::OpenShop};
  Ui<Button> decompose{this, "decompose", &EquipLuckDrawPage::OpenDecomposePage};
  Ui<Button> preview{this, "preview", &EquipLuckDrawPage::OpenPreView};
  Ui<Button> explain{this, "explain", &EquipLuckDrawPage::OpenExplain};

  // Keyed and ordered by grade, which is how the highest one is found as the last entry.
  std::map<int, msg::Ref<msg::ExtractEquipConfig>> msgData;
  int curGrade = -1;
  // Null until the first grade is selected. Handlers that may run earlier have to test it, as Draw
  // does.
  msg::Ref<msg::ExtractEquipConfig> curConfig;
  // Set again by DoOpen, so each opening shows its first grade without the switching effect.
  bool isFirstLoadEffect = true;
  PageScene workshop{"Maps/03shinei/100_jianshenfang/110_gongfang_001"};
};
