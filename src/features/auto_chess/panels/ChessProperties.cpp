/*
 * Reads a piece's skills and attributes from its table row for display. Active skills come from
 * fixed columns, passive ones from a packed string.
 */
#include "features/auto_chess/panels/ChessProperties.h"

#include "base/Cells.h"
#include "base/Numbers.h"
#include "tables/TableSkill.h"

std::vector<int> ActiveSkillsOf(const TableAutoChessHeroChess& chess) {
  std::vector<int> skills{chess.skill1, chess.skill2, chess.skill3, chess.ultimateSkill};
  // A 0 stands for an unused slot and would otherwise be listed as a skill.
  std::erase(skills, 0);
  return skills;
}

// "1001,1&&1002,1"
std::vector<int> PassiveSkillsOf(const TableAutoChessHeroChess& chess) {
  std::vector<int> skills;
  for (const std::string_view entry : text::Split(chess.passiveSkills, "&&")) {
    const auto parts = text::Split(entry, ",");
    // "1001,1" yields 1001, and the second number is not used. Entries without exactly two parts,
    // or with an unreadable id, are skipped.
    const auto id = parts.size() == 2 ? text::Parse<int>(parts.front()) : std::nullopt;
    const auto* skill = id ? tableSkillDao.GetById(*id) : nullptr;
    if (skill && !skill->skillDesc.empty()) skills.push_back(*id);
  }
  return skills;
}

void ShowProperties(const UiList<Text>& labels, const TableAutoChessHeroChess& chess) {
  const std::array whole{chess.hp, chess.atk, chess.def, chess.speed};
  const std::array parts{chess.cri, chess.anticri, chess.antiblock, chess.block,
                         chess.hit, chess.dodge,   chess.cridamage, chess.antiwhole};
  // Four labels show only the whole numbers, twelve also the eight percentages. Labels beyond that
  // are left untouched.
  for (size_t i = 0; i < std::min(labels.size(), whole.size() + parts.size()); ++i) {
    if (i < whole.size()) {
      labels[i].SetMain(ToInt<int64_t>(whole[i]));
    } else {
      // Fractions become percentages: 0.125 reads "12.5%".
      labels[i].SetText(fmt::format("{:.1f}%", parts[i - whole.size()] * 100));
    }
  }
}
