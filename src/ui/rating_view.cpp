#include "ui/rating_view.h"

#include "progression/components.h"
#include "ui/pages.h"

RatingView::RatingView(App& app) : Presenter(app), form(WebPage("KORVANE_FEEDBACK"))
{
    OnRemoved<PLayMatchRewardsAnimation>(app.core, [this] {
        if ((HasStore() || !form.isEmpty()) && IsTimeToRate(this->app))
            Q_EMIT asked();
    });
}

bool RatingView::HasStore() const { return !StorePages().rate.empty(); }

void RatingView::rate() { NoteRating(app, RatingAnswer::InStore); }
void RatingView::answer() { NoteRating(app, RatingAnswer::InForm); }
void RatingView::close() { NoteRating(app, RatingAnswer::Closed); }
