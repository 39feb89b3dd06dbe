#pragma once
#include "data/heroes/EquipData.h"
#include "engine/lists/ScrollView.h"
#include "engine/widgets/Choices.h"
#include "features/equipment/EquipInfoParam.h"
#include "features/equipment/properties/EquipPropKeyValueWithLimit.h"
#include "features/equipment/properties/ExtraAttrLevelItem.h"
#include "features/equipment/refine/UIGemsItem.h"
#include "ui/icons/CommonIcon.h"
#include "ui/pages/QXPage.h"

struct BagCell;

// What can be done with a piece, in the order of the buttons in the outline.
enum class EquipFunction {
  None,
  Identify,
  Equip,
  UnEquip,
  Refine,
  ReIdentify,
  Sell,
  Recycle,
  Bind,
  PutIn,
  PutOut,
  Regist,
  Replace,
  Remove,
  Confirm
};

// The card of a piece of equipment: what it is, all that it gives, and what can be done with it. It is opened as a
// page, with an EquipInfoParam, a stored item or an EquipData; or another page holds one and feeds it.
// EquipInfo.cpp opens and heads it, EquipInfoProperties.cpp shows its properties, EquipInfoButtons.cpp chooses its
// buttons, and EquipInfoActions.cpp has what they do.
class EquipInfo : public QXPage {
 public:
  static EquipInfoParam Sample();
  void OnCreate() override;
  void DoOpen() override;
  void DoReopen() override { DoOpen(); }
  void DoClose(bool immediately) override;

  // For the pages that hold one.
  void SetEquipGuid(int64_t guid, int64_t heroGuid, EquipPageOpenType openType);
  void SetEquipInfo(std::shared_ptr<EquipData> data, EquipPageOpenType openType,
                    std::shared_ptr<EquipData> campareData = {});  // marks what has changed since
  void SetEquipId(int id, int type, EquipPageOpenType openType);
  void SetPresetPram(bool isInPreset, bool isCompare);
  void SetBagPageResLoad(const EquipInfoParam& param);
  void ShowMask() { mask->SetActive(true); }
  void HideMask() { mask->SetActive(false); }
  void HideSuit() { outfitProp->SetActive(false); }
  void ShowRanges() { usePropValueItemWithSlider = true; }  // between which bounds each property was rolled
  Callback<void()> closeHost;                               // in place of closing: what was asked of the card is done
  Callback<void()> onConfirmed;                             // in place of what the confirm button does

  const std::shared_ptr<EquipData>& Equipment() const { return equipData; }
  void EventClick(EquipFunction function);
  static int64_t GetInheritCost(int refineLevel);

 private:
  void Apply(const EquipInfoParam& value);
  static std::shared_ptr<EquipData> FromLink(const Any& link);
  void Display();
  void ShowHeader();
  void ShowHeroPart();
  void ShowDealLimits();
  bool IsWorn() const { return equipData->IsEquiped(); }

  void ShowProperties();
  void ShowMainProps();
  void ShowStaticProps();
  void ShowRandomProps();
  void ShowExtraProps();
  void ShowGems();
  void ShowSuit();
  using Row = EquipPropKeyValueWithLimit;
  void ShowValue(Row& row, const msg::PropValue& prop, const PropLimits* limits, bool hasPlus,
                 double promoted = 0) const;
  Routine PlayIdendityAni();

  using Functions = std::vector<EquipFunction>;
  Functions ButtonsToShow() const;
  Functions BagButtons() const;
  Functions PresetButtons() const;
  void ShowButtons();

  void CloseCurPanel();  // unless the bag holds it
  void Dismiss();
  Routine Identify();
  Routine Equip();
  Routine AskEquip();
  Routine UnEquip();
  Routine Recycle();
  Routine Bind();
  Routine PutIn();
  Routine PutOut();
  Routine BuyBack();
  Routine Regist();
  void Shell();
  void Refine(bool reIdentifies);
  void Preset(int64_t guid);
  void Wears(int64_t heroGuid, const EquipItems& equips);

  Ui<Node> mask{this, "mask"}, card{this, "Card"};
  Ui<GroupSpriteKit> frame{this, "cardFrame"};
  Ui<CommonIcon> icon{this, "icon"};
  Ui<Text> title{this, "title"}, score{this, "score"}, level{this, "level"}, category{this, "category"};
  Ui<Node> lockObj{this, "lockObj"}, equipedObj{this, "equipedObj"};
  Ui<Node> gemRoot{this, "gemRoot"};
  UiList<UIGemsItem> gems{this, "gems", 6};
  Ui<ScrollView> scrollRect{this, "scrollRect"};

  Ui<Node> baseProp{this, "baseProp"}, staticWordProp{this, "staticWordProp"}, randomWordProp{this, "randomWordProp"};
  Ui<Node> extraAttr{this, "extraAttr"}, gemProp{this, "gemProp"}, outfitProp{this, "outfitProp"};
  Ui<Node> unKonwRandomWord{this, "unKonwRandomWord"};
  Cell<Row> baseRow{this, "baseRow"}, staticRow{this, "staticRow"}, rareRow{this, "rareRow"};
  Cell<Row> randomRow{this, "randomRow"}, extraRow{this, "extraRow"}, gemRow{this, "gemRow"};
  Cell<Row> gemEffectRow{this, "gemEffectRow"};
  Cell<ExtraAttrLevelItem> extraLevel{this, "extraLevel"};
  Ui<Text> outfitTitle{this, "outfitTitle"}, outfitText{this, "outfitText"};

  Ui<Node> urProp{this, "urProp"}, symbolCorrect{this, "symbolCorrect"}, symbolError{this, "symbolError"};
  Ui<TextureKit> heroIcon{this, "heroIcon"};
  Ui<Text> heroName{this, "heroName"}, desText{this, "desText"};

  Ui<Text> dealCd{this, "dealCd"}, minDealPrice{this, "minDealPrice"};
  Choices<Button> buttons{this, "Btns", 14, &EquipInfo::EventClick, 1};
  Setting<bool> usePropValueItemWithSlider{this, "usePropValueItemWithSlider"};

  EquipInfoParam param;
  std::shared_ptr<EquipData> equipData, campareDataCache;
  std::shared_ptr<HeroData> currentHero;  // in whose context it is shown
  std::shared_ptr<BagCell> bagCell;
};
