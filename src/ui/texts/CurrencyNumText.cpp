#include "ui/texts/CurrencyNumText.h"

#include "tables/TableTextBlo.h"

static Class<CurrencyNumText> currencyNumTextEntry{"CurrencyNumText"};

// The colours of six digits, seven, and so on.
static constexpr Color colorsBySize[] = {{0.61176f, 0.866f, 0.9843f, 1},
                                         {0.69019f, 0.8745f, 0.49019f, 1},
                                         {0.921568f, 0.6235f, 0.9764f, 1},
                                         {1, 0.63921f, 0.21568f, 1}};

static Color ColorOf(int64_t num) {
  if (num < 100'000) return Color::white;
  const size_t digits = fmt::to_string(num).size();
  return colorsBySize[std::min(digits - 6, std::size(colorsBySize) - 1)];
}

void CurrencyNumText::SetNum(int64_t num) {
  constexpr int64_t mostInFull = 100'000;
  m_text->SetText(num > mostInFull ? T("Coin_font_w", num / 1000) : fmt::to_string(num));
  m_text->SetColor(ColorOf(num));
}

template ClassInfo& ClassInfo::Of<CurrencyNumText>();
