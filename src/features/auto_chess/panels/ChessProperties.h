#pragma once
#include <vector>

#include "engine/templates/Ui.h"
#include "engine/text/Text.h"
#include "tables/TableAutoChessHeroChess.h"

// What pages tell of a piece.
std::vector<int> ActiveSkillsOf(const TableAutoChessHeroChess& chess);
std::vector<int> PassiveSkillsOf(const TableAutoChessHeroChess& chess);  // that have a description
// Health, attack, defence and speed; behind them, as far as there are labels, what is a chance.
void ShowProperties(const UiList<Text>& labels, const TableAutoChessHeroChess& chess);
