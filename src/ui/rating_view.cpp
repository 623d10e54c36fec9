#include "ui/rating_view.h"

#include "economy/market.h"
#include "progression/components.h"

RatingView::RatingView(App& app) : Presenter(app)
{
    OnRemoved<PLayMatchRewardsAnimation>(app.core, [this] {
        if (IsTimeToRate(this->app))
            Q_EMIT asked();
    });
}

bool RatingView::HasStore() const { return !PagesOf(market, packageName).rate.empty(); }

void RatingView::rate() { NoteRating(app, RatingAnswer::InStore); }
void RatingView::answer() { NoteRating(app, RatingAnswer::InForm); }
void RatingView::close() { NoteRating(app, RatingAnswer::Closed); }
