#pragma once
#include "engine/widgets/Graphic.h"

class Text;

// Lays a text out in columns, one character under the other; each line of the text is a column.
class VerticalTextVariety : public MeshEffect {
 public:
  enum class ArrangeType { Right2Left, Left2Right };

  Setting<float> spacing{this, "spacing", 1.f};  // between characters, as a multiple of their size
  Setting<int> lineCount{this, "lineCount"};     // characters in a column that `SetText` makes; 0: as they come
  Setting<ArrangeType> arrangeType{this, "arrangeType"};

  void SetText(std::string_view text);
  void Change(Quads& quads) override;

 private:
  Needs<Text> text{this};
};
extern template ClassInfo& ClassInfo::Of<VerticalTextVariety>();

// Puts space between the characters of each line.
class TextSpacing : public MeshEffect {
 public:
  enum class Alignment { left, center };  // which part of the line stays where it is

  Setting<float> textSpacing{this, "textSpacing", 1.f};
  Setting<Alignment> alignment{this, "alignment"};
  void Change(Quads& quads) override;
};
extern template ClassInfo& ClassInfo::Of<TextSpacing>();

// Colours a widget from top to bottom, whatever its own colour is.
class Gradient : public MeshEffect {
 public:
  void SetColor(const Color32& top, const Color32& bottom);
  void Change(Quads& quads) override;

 private:
  Setting<Color32> topColor{this, "topColor", Color32{255, 255, 255, 255}};
  Setting<Color32> bottomColor{this, "bottomColor", Color32{0, 0, 0, 255}};
};
extern template ClassInfo& ClassInfo::Of<Gradient>();
