#pragma once
#include "engine/space/Collider.h"
#include "engine/templates/Ui.h"

class HomeDressUI;
class PreviewLook;

// A decoration plot. All decorations of a map stand in it already, switched off; this shows the one that is placed, or
// another that the player looks at.
class HomeDressEntity : public Component {
 public:
  void Init(int dressGridId, Node* models);
  void UnInit();
  void SetParent(Node* models) { parent = models; }
  void Refresh();
  void SetAirBox() const;  // the stories of the map close and open ways beside it
  void SetTempDress(int dressId, bool isPreview);
  void HideDress(int dressId);
  void SetSelectEffect(bool isOn);
  void PlayDressEffect(int dressId);

  int DressGridId() const { return dressGridId; }

 private:
  Node* ModelOf(int dressId) const;
  void ShowModel(int dressId, bool isShown) const;
  void ShowLock(bool isShown) const;
  void ShowPlaced(bool isShown) const;
  void SetLook(bool isPreview);
  void ShowDefault();
  void OnCameraMoves(bool showsButton);

  int dressGridId = 0, dressId = 0;
  int tempDressId = 0;  // what is looked at in its place
  Handle<Node> parent;  // of all models
  Ui<BoxCollider> boxCollider{this, "boxCollider"};
  Ui<Node> UIRoot{this, "UIRoot"};
  Ui<PreviewLook> look{this, "look"};
  Handle<HomeDressUI> sceneUI;
};
