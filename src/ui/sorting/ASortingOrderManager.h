#pragma once
#include "engine/templates/Ui.h"

class UGUISortingOrder;

// Gives the elements below its node numbers of a range, so that each is drawn in front of those before it. Most moves
// change one number only: a newcomer gets the middle between its neighbours.
class ASortingOrderManager : public Component {
 public:
  static ASortingOrderManager* Instance();  // the one made last
  void OnCreate() override;
  Node& Anthor() const { return node; }  // where all sorting ids begin

  Setting<int> minLayerNum{this, "minLayerNum"}, maxLayerNum{this, "maxLayerNum"};

  void RegistChildNode(UGUISortingOrder& child);  // leaves it as it is when the range is full
  void UnRegistChildNode(UGUISortingOrder& child);
  bool IsChildRelativePathChanged(const UGUISortingOrder& child) const;  // whether it now belongs between others

 private:
  std::vector<UGUISortingOrder*> children;  // those in front come last
};
extern template ClassInfo& ClassInfo::Of<ASortingOrderManager>();
