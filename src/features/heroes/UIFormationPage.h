#pragma once
#include "features/heroes/FashionEquipButton.h"
#include "features/heroes/stage/UIFormationBgSwitcher.h"
#include "features/heroes/stage/UIFormationHeroBackGroundComponent.h"
#include "features/heroes/TabButtonCell.h"
#include "features/heroes/UIFormationPageParam.h"
#include "features/heroes/UIFormationScrollCell.h"
#include "features/heroes/UIFormationTab.h"
#include "render/page_models/UIModelKit.h"
#include "ui/buttons/ButtonCDComponent.h"
#include "ui/LazyMessage.h"
#include "ui/pages/QXPage.h"

class FormationSubBase;
class PokedexFormationSub;
enum class MessageBoxButtonType;
struct TableHeroSceneAction;

// The hero screen: the slots of a formation on the left, the chosen hero in the middle, and the growth tabs, which
// stand on the right and are chosen below. A view (views/) says for each style whose heroes they are.
//   OpenPage<UIFormationPage>({.style = FormationStyle::SELF, .type = FormationType::Equipt});
// Its source files: opening and closing, tabs, slots, the model and its stage, and the remaining buttons.
class UIFormationPage : public QXPage {
 public:
  using Parameter = UIFormationPageParam;
  static constexpr auto Intended =
      "overlap:toggle overlap:text overlap:Text";  // menus and bubbles over the pieces of equipment
  static Parameter Sample() { return {.style = FormationStyle::SELF}; }
  UIFormationPage();
  ~UIFormationPage() override;

  void OnCreate() override;
  void OnEnable() override;
  void OnDisable() override;
  void OnFrame() override { lazyMessage.Update(); }
  void DoOpen() override;
  void DoReopen() override;
  void DoRefresh() override;
  void DoClose(bool immediately) override;
  void NotifyCoverPageRemove() override;

  // Tabs. Which one a choice leads to depends on the hero: stars, promotion and the steps of UR heroes are one family.
  void ClickFormationType(FormationType type);
  void RefreshTab();
  UIFormationTab* GetTab(FormationType type);  // made at its first use
  UIFormationTab* CurPageTab() const { return curPageTab; }
  FormationType CurSubType() const { return curSubType; }

  // Slots.
  void ChangeHeroSelect(std::shared_ptr<IFormationHero> slot, int index);
  void ClickDefaultHero(int heroId);  // the first one, if that hero is not there
  UIFormationScrollCell* GetFormationScrollCell(int heroId) const;
  void RefreshSelfPanelSlot();
  void SetMemberType(BattleORSubMember kind);
  static bool GetSlotFunctionOpenStatus(int slotIndex);
  std::string GetCanBreakHeroCellUIPosName() const;  // the first slot whose hero can break through, for the tutorial
  void SlideIn();
  void DragItemBegin(UIFormationScrollCell& cell);
  void DragIteming(UIFormationScrollCell& cell, const PointerEvent& event);
  void DragItemEnd(UIFormationScrollCell& cell, const PointerEvent& event);

  // The hero in the middle.
  void SetHeroModel(std::shared_ptr<HeroData> hero, std::string_view aniType = "_town");
  void RandomPlayAnim();
  void PlayRendermodel(bool isLevelUp);
  void PlayRenderModel(int effectId, Vec3 offset, Vec3 euler, int layer);
  void ShowPromoteEffect(int heroId, int promotionLevel);
  void ChnageHeroModelScaleSmall(float scale);  // and back, with the information tab
  void ChnageHeroModelScaleBig();

  // What the views fill and read.
  FormationStyle formationStyle = FormationStyle::SELF;
  BattleORSubMember memberType = BattleORSubMember::BattleMem;  // which of the slots it shows
  std::shared_ptr<FormationData> curFormation;
  std::vector<BattleSlot> battleHeros;
  std::vector<SubBattleSlot> subBattleHeros;
  std::shared_ptr<IFormationHero> CurBattleHero;
  int lastSelectHeroId = 0;       // whom a refresh keeps chosen
  Callback<void()> onClickEmpty;  // a tap beside the open tab, which sets this

  Ui<Text> titleText{this, "titleText"}, formationLetter{this, "formationLetter"};
  Ui<Node> leftTabs{this, "leftTabs"}, group{this, "group"};
  Ui<Button> retractBtn{this, "retractBtn", &UIFormationPage::RetractLeft};
  UiList<UIFormationScrollCell> soltArrays{this, "soltArrays", 5};
  UiList<TabButtonCell> tabButtonCells{this, "tabButtonCells", 14};
  Ui<UIModelKit> uiModelKit{this, "uiModelKit"};
  Ui<Button> replaceHeroBtn{this, "replaceHeroBtn", &UIFormationPage::OnClickChangeHero};
  Ui<Button> changeArrayBtn{this, "changeArrayBtn", &UIFormationPage::OnClickFormation};
  Ui<Button> demoHeroBtn{this, "demoHeroBtn", &UIFormationPage::OnClickDemoHerList};
  Ui<Button> oneKeyBtn{this, "oneKeyBtn", &UIFormationPage::OneKeyUpdateFormation};
  Ui<Button> previousBtn{this, "previousBtn", &UIFormationPage::PreviousBtn};
  Ui<Button> nextBtn{this, "nextBtn", &UIFormationPage::NextHeroInfo};
  Ui<Button> awakeUnlockBtn{this, "awakeUnlockBtn", &UIFormationPage::OnClickAwakeUnlockBtn};
  Ui<Button> awakeBeforeBtn{this, "awakeBeforeBtn", &UIFormationPage::OnClickAwakeBeforeBtn};
  Ui<Button> effectChangeBtn{this, "effectChangeBtn", &UIFormationPage::OnClickEffectChangeBtn};
  Ui<FashionEquipButton> fashionEquipBtn{this, "fashionEquipBtn"};
  Ui<Node> dontHaveImg{this, "dontHaveImg"}, RogueModeHeroBG{this, "RogueModeHeroBG"};

 private:
  // Opening and closing.
  void RegisterHandlers();
  void ResetData();
  void Note(const std::function<void(UIFormationPageParam&)>& change);
  void OnCloseBtnClick();
  bool RemindOfEmptySkills();
  void AfterReminder(MessageBoxButtonType button, bool isTicked);

  // Tabs.
  bool HasTab(FormationType type) const;
  std::optional<FormationType> TabFor(FormationType type);
  void ReShowTab();
  void SurpassMaxRefresh();
  void CheckPromotionGuide();
  Routine StartPromotionGuide(int heroId);

  // Slots.
  static constexpr int nobody = -1;
  void ResetRedPoints(int slotIndex);
  void ClickBattleButton();
  void ClickSubButton();
  void ShowMembers(BattleORSubMember kind);
  void OnSwitchSubMember();
  Routine ChooseFirstAssist();
  void OnChangeFormationHero();
  void OnChangeSubFormationHero();
  void OnClickChangeHero();
  void OnClickDemoHerList();
  void OneKeyUpdateFormation();
  void SendChangeFormation(int curPos, int targetPos);
  void ReceiveFightFormaitonData(const msg::SCFormationSetCurrentIndex& reply);
  void ReciveExchangeFormation(const msg::SCExchangeFormationPos& reply);
  void ReciveExchangeAssist(const msg::SCExchangeAssistPos& reply);
  void KeepChosen(const std::shared_ptr<IFormationHero>& slot);
  void FormationUpdateSolt();
  void OnDemoHeroChange();
  void OnSwitchSubHeroFinish(const std::shared_ptr<FormationData>& formation);
  void OnSwitchSubHero(int heroId) { lastSelectHeroId = heroId; }
  void UISwitchFormationHero(int heroId);
  void HandlerFormationChange(int formationId, const std::vector<int>& addHeroIds, const std::vector<int>&);
  void ReFreshSkillRedPoint(SkillOnData*, int, int);

  // The model and its stage.
  void ShowHeroBG();

  // The remaining buttons.
  void OnClickFormation();
  void Leaf(void (PokedexFormationSub::*turn)());
  void PreviousBtn();
  void NextHeroInfo();
  void OnClickAwakeUnlockBtn();
  void OnClickAwakeBeforeBtn();
  void OnClickEffectChangeBtn();
  void SendChangeHeroEffectType(int type);
  void OnChangeHeroEffectType(const msg::SCSwitchHeroEffect& reply);
  void SCHeroAwakeSwitch(const msg::SCHeroAwakeSwitch& reply);
  void RetractLeft() { Spread(true); }
  void OpenLeft() { Spread(false); }
  void Spread(bool isAway);

  std::shared_ptr<HeroData> CurHero() const;

  Ui<Button> closeBtn{this, "closeBtn", &UIFormationPage::OnCloseBtnClick};
  Ui<Node> tabPageRoot{this, "tabPageRoot"}, bottomObj{this, "bottomObj"};
  Ui<Button> battleButton{this, "battleButton", &UIFormationPage::ClickBattleButton};
  Ui<Button> subButton{this, "subButton", &UIFormationPage::ClickSubButton};
  Ui<Node> battleMark{this, "battleMark"}, subMark{this, "subMark"};  // over the kind that is shown
  Ui<Node> subLock{this, "subLock"};
  Ui<ButtonCDComponent> changeFormationBtnCd{this, "changeFormationBtnCd"};
  Ui<ButtonCDComponent> changeSubFormationBtnCd{this, "changeSubFormationBtnCd"};
  Ui<Button> developBtn{this, "developBtn", &UIFormationPage::OpenLeft};
  Ui<Node> SPBtn{this, "SPBtn"}, effectParent{this, "effectParent"};
  Ui<Node> bgImage1{this, "bgImage1"}, bgImage2{this, "bgImage2"};
  Ui<UIFormationHeroBackGroundComponent> HeroBGChangeCom{this, "URBackGroundParent"};
  Ui<UIFormationBgSwitcher> bgSwitcher{this, "bgSwitcher"};

  std::unique_ptr<FormationSubBase> formationSubPage;
  std::map<FormationType, Handle<UIFormationTab>> tabDict;
  Handle<UIFormationTab> curPageTab;
  FormationType curSubType = FormationType::None;
  int secondaryPageType = -1, recHeroId = -1;
  bool isListening = false, isHaveGuide = false;
  Handle<Node> namesOverHeads;

  Handle<UIFormationScrollCell> dragged;

  enum class FirstAssist { None, Choosing, Sent };
  FirstAssist firstAssist = FirstAssist::None;  // how far the player has come with the first one who assists

  int curModelHeroID = -1, lastLoadedModelId = 0;
  int currentActionHeroId = -1;
  std::vector<TableHeroSceneAction*> actionList;  // of that model; the one that played last is the first
  LazyMessage lazyMessage;
  static inline bool isCheckHeroSkillOn = true;
};

// Those that hold a hero come first; otherwise the order stays.
template <class Slot>
std::vector<Slot> FilledFirst(std::vector<Slot> slots) {
  std::ranges::stable_partition(slots, [](const Slot& slot) { return slot->GetBattleHeroWithDemo() != nullptr; });
  return slots;
}
