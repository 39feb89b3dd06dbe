#pragma once

// A round of a match in which the player watches their own board, for the samples of pages.
void LaySampleBoard();
