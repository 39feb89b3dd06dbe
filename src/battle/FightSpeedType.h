#pragma once

// From X4 on they are the developers'.
enum class FightSpeedType { X1, X2, AUTO_CHESS, WAR_CHESS_X1, WAR_CHESS_X2, WAR_CHESS_X3, X4, X8, X15 };
