#pragma once

// What happens on the floors of the nine-floor tower; other work sorts do nothing. Only those hear
// of it who are in the tower of their own tribe.
void VHTellOfTower(int tWorkSort, int tribe);
