#pragma once

class UIModelKit;

// Shows a hero's model as the pages of arena and ladder do. Nothing changes for one without a row.
void ShowPvpModel(UIModelKit& kit, int modelId);
