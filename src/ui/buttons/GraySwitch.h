#pragma once
#include "engine/templates/Links.h"
#include "engine/widgets/Graphic.h"

// Graphics that turn grey together, and get back the materials that they had.
class GreyedGraphics {
 public:
  using List = std::vector<Handle<Graphic>>;

  bool IsTaken() const { return isTaken; }
  void Take(const List& graphics);                                              // with the materials that they have now
  void Show(bool isGrey, const std::shared_ptr<Material>& greyMaterial) const;  // none: the client's own grey

 private:
  std::vector<std::pair<Handle<Graphic>, std::shared_ptr<Material>>> originals;
  bool isTaken = false;
};

// Greys what it stands on, or a list of its template: `locked->Switch(true);`
class GraySwitch : public Component {
 public:
  void Switch(bool gray);

 private:
  Links<GreyedGraphics::List> graphics{this, "graphics"};  // where the template names none: all below
  Setting<std::shared_ptr<Material>> grayMaterial{this, "grayMaterial"};
  GreyedGraphics oriMats;
};
extern template ClassInfo& ClassInfo::Of<GraySwitch>();
