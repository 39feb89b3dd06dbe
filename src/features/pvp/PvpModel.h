#pragma once

class UIModelKit;

// Shows a hero's model as the pages of arena and ladder do, or as their fights are announced. Nothing changes for one
// without a row.
enum class PvpStage { Page, Versus };
void ShowPvpModel(UIModelKit& kit, int modelId, PvpStage stage = PvpStage::Page);
