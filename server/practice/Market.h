#pragma once

#include <string>
#include <string_view>

class PracticeRealm;

// Puts up for sale what players without a client offer: some of everything that is traded.
void StockMarket(PracticeRealm& realm);

// What the characters of the accounts offer, between two runs.
std::string SaveMarket(const PracticeRealm& realm);
void RestoreMarket(PracticeRealm& realm, std::string_view saved);
