#pragma once
#include <deque>
#include <map>

#include "battle/units/actors/ModelCell.h"
#include "render/models/animator/SailorActorModelTrans.h"

class BattleHero;

// The body of a unit: it holds all models that the unit may wear, and shows one of them.
class ActorCell : public Component {
 public:
  void Initialize(BattleHero& unit);
  void SetDefaultModelId(int modelId);

  void LoadDefaultModelCell();
  void LoadSkillAnimation(int SAId, int fashionId);
  void LoadModelAnimation(int MAId);
  ModelCell* LoadModelCell(int modelId);  // makes and loads it unless it is there; none for an id without a row
  void OnLoadResoruceComplete();
  void Clear();

  void Reset();                    // back to the default model
  void SwitchModel0(int modelId);  // for the time being
  void SwitchModel(int modelId);   // which becomes the default
  void PlaySkillAnimation(int SAId, bool isCrossFade);
  void BindAnimator();  // followers move as the current model does
  void OnFrame() override;

  // Of the current model.
  const TableSailorModel& Row() const;  // an empty one until it has a model
  int DeadShowType() const;
  std::string_view DeadShowArgs() const;
  float DeadDuration() const;
  float Height() const;  // scaled
  float Radius() const;
  float NormalStandHeight() const;

  Handle<BattleHero> owner;
  std::map<int, Handle<ModelCell>> allModelCells;
  Handle<ModelCell> curModelCell;
  int defaultModelId = 0;

 private:
  struct Transformation {
    SailorActorModelTrans task;
    float waited = 0;
    std::optional<float> ramped{};  // once the wait is over
    float scaleFrom = 1, scaleTo = 1;
  };

  virtual LoadEventManager& Loads() const;
  virtual ModelCell& AddCellTo(Node& place) const { return place.Add<ModelCell>(); }
  SailorAnimation* Wear(int modelId);
  void DropTransformations();
  void PlayChain(int chainId, bool isCrossFade);
  bool Advance(Transformation& running);  // whether it is complete

  const TableSailorModel* timings = nullptr;
  std::deque<SailorActorModelTrans> transTask;
  std::optional<Transformation> curModelTransTask;
};
