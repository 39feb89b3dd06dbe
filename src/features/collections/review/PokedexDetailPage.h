#pragma once
#include "features/collections/catalogue/ContentType.h"
#include "ui/pages/QXPage.h"

// A property, and by how much it grows.
class prizedesPrefab : public Component {
 public:
  void setData(const std::string& name, const std::string& num) { nameText = fmt::format("{} +{}", name, num); }
  void SetDesc(const std::string& desc) { nameText = desc; }

 private:
  Ui<Text> nameText{this, "nameText"};
};

// What the goals of the hero or ship that is looked at have given, and what the others will give.
class PokedexDetailPage : public QXPage {
 public:
  static void Sample();
  void DoOpen() override;

 private:
  void Show(bool isActivated, Text& sum, Node& section, Cell<prizedesPrefab>& lines);

  Ui<Text> activedValue{this, "activedValue"}, unactiveValue{this, "unactiveValue"};
  Ui<Node> activedObj{this, "activedObj"}, unactiveObj{this, "unactiveObj"};
  Cell<prizedesPrefab> activedLines{this, "activedLines"}, unactiveLines{this, "unactiveLines"};
};
