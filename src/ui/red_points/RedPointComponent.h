#pragma once
#include "data/red_points/RedPointTips.h"
#include "engine/templates/Ui.h"

// A dot that follows one node of the tree of red points, for as long as it is enabled.
//   PinRedPoint(mail->node, msg::RedPointType::NEW_MAIL);    at the corner of a button
//   Ui<RedPointComponent> dot{this, "dot"};  dot = msg::RedPointType::NEW_MAIL;    where the template has put one
class RedPointComponent : public Component {
 public:
  Maybe<Node> redPoint{this, "redPoint"};  // what is shown; a plain red dot where the template has none
  Setting<int> redId{this, "redId"};       // 0 while it follows none

  void SetRedType(int type) { SetExcelRedType(GetRedIdByType(type)); }
  void SetMain(int type) { SetRedType(type); }
  void SetExcelRedType(int excelId);  // any node, a group too
  virtual void ShowOrHideRedPoint();

  static int GetRedIdByType(int type);
  std::string_view GetNameByRedId(int id);
  static bool GetLowerRedState(int id) { return RedPoints().GetLowerRedState(id); }

  static void Blank(Node& node);
  void OnEnable() override;

 protected:
  void Light(bool isLit);

 private:
  void OnChanged(const Any&) {
    if (redId != 0) ShowOrHideRedPoint();
  }
};

// One of several dots that share a type: the server's first parameter says which of them is meant.
class PokedexReviewRedPointComponent : public RedPointComponent {
 public:
  Setting<int> contentType{this, "contentType"};

  void ShowOrHideRedPoint() override;
};

// Puts a dot on the upper right corner of a widget, or gives the one that is there another type.
void PinRedPoint(Node& widget, int type);

namespace CommonMethod {
RedPointComponent* CreateRedPoint(Node& parent, int redType, Vec3 position);  // none without its template
}
