/*
 * Offers two ways to fill the same row: a fortress brings picture and words, a route only words,
 * so its picture stays as it is.
 */
#pragma once
#include "engine/text/Text.h"
#include "ui/pictures/TextureKit.h"

struct TableUSFFortressDetail;
struct TableUSFRouteDetail;

// Explains a kind of fortress or of sea route.
class UFHelpItem : public Component {
 public:
  void SetFortress(const TableUSFFortressDetail& detail);
  void SetRoute(const TableUSFRouteDetail& detail);

 private:
  void Tell(std::string_view name, std::string_view description);

  Ui<TextureKit> tkitIcon{this, "tkitIcon"};
  Ui<Text> itemName{this, "itemName"}, itemDesc{this, "itemDesc"};
};
