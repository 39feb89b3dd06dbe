#pragma once
#include "engine/widgets/Toggle.h"
#include "ui/icons/CommonIconCreateTools.h"
#include "ui/pages/KeptChoice.h"
#include "ui/pages/QXPage.h"
#include "ui/pictures/TextureKit.h"

// A stage of a trial as the page shows it.
struct CarnivalStage {
  int id = 0;
  bool isPassed = false, isUnlocked = false;
  int64_t openTime = 0;  // 0: nobody knows
  std::string_view name{}, title{}, desc{}, bgImg{}, circleIcon{}, rewards{};
};

// The tab of a stage.
class PersonCarnivalHeroTryItem : public Component {
 public:
  void InitItem(const CarnivalStage& stage, bool isChosen);
  void SetChosen(bool isChosen) { selectButton->SetQuiet(isChosen); }
  Callback<void()> cBack;

 private:
  void OnClickItem(bool) { cBack(); }  // the chosen one stays so
  Ui<Toggle> selectButton{this, "selectButton", &PersonCarnivalHeroTryItem::OnClickItem};
  Ui<Text> selectTxt{this, "selectTxt"}, selectTitle{this, "selectTitle"}, unlockTimeText{this, "unlockTimeText"};
  Ui<TextureKit> chapterImg{this, "chapterImg"};
  Ui<Node> lockMask{this, "lockMask"}, passObj{this, "passObj"}, timeObj{this, "timeObj"};
};

// A ladder of fights that open one after the other. Any of them can be looked at.
class CarnivalTrialPage : public QXPage {
 public:
  void DoOpen() override;

 protected:
  // The stages in the server's order; those that no table knows are left out, but the next one waits for them too.
  template <class Stage, class Dao>
  static std::vector<CarnivalStage> StagesOf(const std::vector<msg::Ref<Stage>>& told, const Dao& dao);
  void ShowStages(std::vector<CarnivalStage> shown);
  const CarnivalStage* Chosen() const { return At(stages, *chosen); }
  const std::vector<CarnivalStage>& Stages() const { return stages; }

 private:
  void OnClickItem(int index);

  Cell<PersonCarnivalHeroTryItem> obj{this, "obj"};
  Ui<TextureKit> bg{this, "bg"};
  Ui<Text> title{this, "title"}, levleName{this, "levleName"}, levelDetial{this, "levelDetial"};
  Ui<CommonIconCreateTools> rewards{this, "rewards"};

  std::vector<CarnivalStage> stages;
  KeptChoice<int> chosen{this, &CarnivalTrialPage::OnClickItem, -1};
};

template <class Stage, class Dao>
std::vector<CarnivalStage> CarnivalTrialPage::StagesOf(const std::vector<msg::Ref<Stage>>& told, const Dao& dao) {
  std::vector<CarnivalStage> stages;
  bool isUnlocked = true;
  for (const auto& stage : told) {
    const bool isPassed = stage->isPass == 1;
    if (const auto* row = dao.GetById(stage->stageId)) {
      stages.push_back({.id = stage->stageId,
                        .isPassed = isPassed,
                        .isUnlocked = isUnlocked,
                        .name = row->name,
                        .title = row->title,
                        .desc = row->desc,
                        .bgImg = row->bgImg,
                        .circleIcon = row->circleIcon,
                        .rewards = row->rewards});
      if constexpr (requires { stage->startTime; }) stages.back().openTime = stage->startTime;
    }
    isUnlocked = isPassed;
  }
  return stages;
}
