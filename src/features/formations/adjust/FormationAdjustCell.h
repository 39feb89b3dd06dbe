#pragma once
#include "engine/widgets/Button.h"
#include "engine/widgets/Plate.h"
#include "features/formations/adjust/FormationNameBoard.h"
#include "features/formations/models/CellModelLoadHelper.h"

class FormationPlaces;
class HeroData;

enum class FormationSubAdjustCellState {
  None,
  Normal,  // a hero stands there
  Empty,
  Locked,  // until the layout has a higher level
  Disable  // the layout never uses it
};

// A place of a formation with the model of whoever stands on it. It can be pressed, and dragged to another place.
class FormationAdjustCell : public Component {
 public:
  struct Content {
    FormationSubAdjustCellState state = FormationSubAdjustCellState::Disable;
    std::shared_ptr<HeroData> hero{};
    int64_t playerId = 0;  // whose hero it is, in a team
    bool isDragable = true;
    bool offersHeroes = false;  // an empty place shows that it can be filled
    std::string lockedText{};
  };
  enum Mark { Plain, Source, Target };

  void Initialize(FormationPlaces& places, LoadEventManager& loads, int pos);
  void UnInitialize();
  void SetData(Content value);
  void SetSpriteType(int mark);
  void HideAddButton() { addBtn.SetActive(false); }

  int Pos() const { return pos; }  // of the battle, or of those who assist
  int HeroId() const;
  int64_t PlayerId() const { return content.playerId; }
  FormationSubAdjustCellState GetCellState() const { return content.state; }
  bool IsActiveCell() const;
  bool IsDragable() const { return content.isDragable; }

  // Models change their places without being loaded again.
  int ModelId() const { return model ? model->ModelId() : 0; }
  Node* FindHeroModel() const { return model ? model->Model() : nullptr; }
  void UpdateModelId(int modelId, Node* shown) { model->UpdateModel(modelId, shown); }
  Node& Ground() const { return *modelTransform; }

  void OnFrame() override;
  void OnClick(PointerEvent& event) override;
  void OnBeginDrag(PointerEvent& event) override;
  void OnDrag(PointerEvent& event) override;
  void OnEndDrag(PointerEvent& event) override;

 private:
  void ShowModel();
  void OnModelLoaded() { model->PlayAnim("standfight"); }
  void Choose();

  Ui<Plate> tipImage{this, "tipImage"};  // the ground to stand on
  Ui<Node> modelTransform{this, "modelTransform"}, lockedObj{this, "lockedObj"};
  Ui<Text> nameText{this, "nameText"}, LockedTxt{this, "LockedTxt"};
  Ui<Button> addBtn{this, "addBtn", &FormationAdjustCell::Choose};
  Ui<FormationNameBoard> nameBoard{this, "nameBoard"};

  Handle<FormationPlaces> places;
  std::optional<CellModelLoadHelper> model;
  Content content;
  int pos = -1;
};
