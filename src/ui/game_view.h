#pragma once

#include "ui/boosters_view.h"
#include "ui/clans_view.h"
#include "ui/collection_view.h"
#include "ui/islands_view.h"
#include "ui/leaderboards_view.h"
#include "ui/loading_view.h"
#include "ui/match_view.h"
#include "ui/player_view.h"
#include "ui/rating_view.h"
#include "ui/return_view.h"
#include "ui/rewards_view.h"
#include "ui/screens_view.h"
#include "ui/search_view.h"
#include "ui/set_up_view.h"
#include "ui/settings_view.h"
#include "ui/shop_view.h"
#include "ui/voice_view.h"

/// The interface between QML and the game: all presenters, by name.
class GameView : public QObject {
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("Created in C++")
    Q_PROPERTY(ScreensView* screens MEMBER screens CONSTANT)
    Q_PROPERTY(LoadingView* loading MEMBER loading CONSTANT)
    Q_PROPERTY(PlayerView* player MEMBER player CONSTANT)
    Q_PROPERTY(IslandsView* islands MEMBER islands CONSTANT)
    Q_PROPERTY(CollectionView* collection MEMBER collection CONSTANT)
    Q_PROPERTY(BoostersView* boosters MEMBER boosters CONSTANT)
    Q_PROPERTY(RewardsView* rewards MEMBER rewards CONSTANT)
    Q_PROPERTY(RatingView* rating MEMBER rating CONSTANT)
    Q_PROPERTY(SettingsView* settings MEMBER settings CONSTANT)
    Q_PROPERTY(ShopView* shop MEMBER shop CONSTANT)
    Q_PROPERTY(SetUpView* fleet MEMBER fleet CONSTANT)
    Q_PROPERTY(SearchView* search MEMBER search CONSTANT)
    Q_PROPERTY(ReturnView* returning MEMBER returning CONSTANT)
    Q_PROPERTY(MatchView* match MEMBER match CONSTANT)
    Q_PROPERTY(VoiceView* voice MEMBER voice CONSTANT)
    Q_PROPERTY(LeaderboardsView* leaderboards MEMBER leaderboards CONSTANT)
    Q_PROPERTY(ClansView* clans MEMBER clans CONSTANT)

public:
    explicit GameView(App& app) : app(app) {}

private:
    template <class View>
    View* Make()
    {
        auto* view = new View(app);
        view->setParent(this);
        return view;
    }

    App& app;
    ScreensView* screens = Make<ScreensView>();
    LoadingView* loading = Make<LoadingView>();
    PlayerView* player = Make<PlayerView>();
    IslandsView* islands = Make<IslandsView>();
    CollectionView* collection = Make<CollectionView>();
    BoostersView* boosters = Make<BoostersView>();
    RewardsView* rewards = Make<RewardsView>();
    RatingView* rating = Make<RatingView>();
    SettingsView* settings = Make<SettingsView>();
    ShopView* shop = Make<ShopView>();
    SetUpView* fleet = Make<SetUpView>();
    SearchView* search = Make<SearchView>();
    ReturnView* returning = Make<ReturnView>();
    MatchView* match = Make<MatchView>();
    VoiceView* voice = Make<VoiceView>();
    LeaderboardsView* leaderboards = Make<LeaderboardsView>();
    ClansView* clans = Make<ClansView>();
};
