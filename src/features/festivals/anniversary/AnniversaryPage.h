#pragma once
#include "engine/animation/BezierPath.h"
#include "engine/text/Text.h"
#include "engine/widgets/Slider.h"
#include "features/festivals/anniversary/AnniversaryModel.h"
#include "ui/icons/CommonIconCreateTools.h"
#include "ui/pictures/GroupSpriteKit.h"
#include "ui/pictures/TextureKit.h"

// A stage on the map, with the chest that may stand beside it.
class AnniversaryPageStageItem : public Component {
 public:
  void OnInit(const AnniversaryModel::stageModel& stage);
  Callback<void()> clicked, boxClicked;

 private:
  void Click() { clicked(); }
  void ClickBox() { boxClicked(); }

  Ui<Button> m_button{this, "m_button", &AnniversaryPageStageItem::Click};
  Ui<TextureKit> m_icon{this, "m_icon"};
  Ui<Node> miaobian{this, "miaobian"}, lock{this, "lock"};
  Ui<Text> number{this, "number"}, slider_text{this, "slider_text"};
  Ui<Slider> m_slider{this, "m_slider"};
  Ui<Button> box{this, "box", &AnniversaryPageStageItem::ClickBox};
  Ui<Node> closed{this, "closed"}, opened{this, "opened"}, fx_obj{this, "fx_obj"};
};

// What the player may do at the stage that was pressed.
class AnniversaryPageStageInfoPart : public Component {
 public:
  void OnInit(AnniversaryCtrl& ctrl) { m_ctrl = &ctrl; }
  void Show(const msg::StageInfo& stage);

 private:
  void Fight() { m_ctrl->fightButtonClick(); }
  void Sweep() { m_ctrl->SaoDanButtonClick(); }
  void Reset() { m_ctrl->ChongZhiButtonClick(); }
  void Leave() { m_ctrl->infoPartCloseButtonClick(); }

  Ui<Text> name{this, "name"}, act_Text{this, "act_Text"}, huishuacishu_Text{this, "huishuacishu_Text"};
  Ui<Node> repeats{this, "repeats"};
  UiList<Node> jB_imgs{this, "jB_imgs", 3};  // what can be repeated: to be cleared first, cleared, a boss
  Ui<CommonIconCreateTools> rewards{this, "rewards"};
  Ui<Button> fight_button{this, "fight_button", &AnniversaryPageStageInfoPart::Fight};
  Ui<Button> saodang_button{this, "saodang_button", &AnniversaryPageStageInfoPart::Sweep};
  Ui<Button> chongzhi_button{this, "chongzhi_button", &AnniversaryPageStageInfoPart::Reset};
  Ui<Button> close_button{this, "close_button", &AnniversaryPageStageInfoPart::Leave};
  AnniversaryCtrl* m_ctrl = nullptr;  // the page's
};

class AnniversaryRightBuffItem : public Component {
 public:
  void OnInit(const msg::YearBuff& buff);

 private:
  Ui<GroupSpriteKit> icon_img{this, "icon_img"};
  Ui<Text> name_text{this, "name_text"};
};

// The chart of a chapter: a ship sails from stage to stage.
class AnniversaryPage : public MvcPage<AnniversaryModel, AnniversaryCtrl> {
 public:
  static constexpr auto Intended = "fight:m_button";  // the stage that was looked at is closed again
  static void Sample();
  void DoOpen() override;
  void registerHandler() override;

 private:
  void OnRefresh();
  void OpenInfoPart();
  void ShippingMove();
  void PlayFxLogic();
  Routine Sail(int from, int to);
  Routine PlayEffect(Node& effect, float seconds);
  Routine Celebrate(msg::StageInfo stage);
  Vec2 PlaceOf(int stage) const;
  void PlaceShip(int stage);

  void Stamina() { m_ctrl.AddTiliButtonClick(); }
  void Tasks() { AnniversaryCtrl::taskButtonClick(); }
  void Crew() { AnniversaryCtrl::bzButtonClick(); }
  void Shop() { AnniversaryCtrl::shopButtonClick(); }

  Ui<Text> tili_Text{this, "tili_Text"};
  Ui<Button> addTili_Button{this, "addTili_Button", &AnniversaryPage::Stamina};
  Ui<Button> task_Button{this, "task_Button", &AnniversaryPage::Tasks};
  Ui<Button> bz_Button{this, "bz_Button", &AnniversaryPage::Crew};
  Ui<Button> shop_button{this, "shop_button", &AnniversaryPage::Shop};

  Ui<BezierPath> m_path{this, "m_path"};
  Cell<AnniversaryPageStageItem> stage_Items{this, "stage_Items"};
  Ui<Node> ship{this, "ship"}, arrow_obj{this, "arrow_obj"}, clickMask{this, "clickMask"};
  Ui<Node> tongguan_fx_obj{this, "tongguan_fx_obj"}, judian_fx_obj{this, "judian_fx_obj"};
  Ui<Node> saodangSuccess_fx{this, "saodangSuccess_fx"};
  Cell<AnniversaryRightBuffItem> right_buffs{this, "right_buffs"};

  Ui<AnniversaryPageStageInfoPart> stage_info_part{this, "stage_info_part"};
};
