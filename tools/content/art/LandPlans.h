/*
 * Declares one function for each kind of land; those that take a tribe, from 1 to 3, plan one land
 * for each.
 */
#pragma once

#include "tools/content/art/Land.h"

Land PlanTown(int tribe);
Land PlanMarket();
Land PlanHall();

Land PlanMeadows(int tribe);
Land PlanForest(int tribe);
Land PlanMarsh(int tribe);
Land PlanPass(int tribe);
Land PlanGrove();
Land PlanVale();
Land PlanIsle();

Land PlanCave();
Land PlanLair();

Land PlanGate();
Land PlanArena();
Land PlanFort();
Land PlanTower();
Land PlanBattlefield();
Land PlanRoom();
