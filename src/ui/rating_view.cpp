#include "ui/rating_view.h"

#include "progression/components.h"
#include "ui/pages.h"

#include <QDesktopServices>
#include <QUrl>

RatingView::RatingView(App& app) : Presenter(app), form(WebPage("KORVANE_FEEDBACK"))
{
    OnRemoved<PlayMatchRewardsAnimation>(app.core, [this] {
        if ((HasStore() || HasForm()) && IsTimeToRate(this->app))
            Q_EMIT asked();
    });
}

bool RatingView::HasStore() const { return !StorePages().rate.empty(); }

void RatingView::rate()
{
    NoteRating(app, RatingAnswer::InStore);
    OpenStorePage(StorePages().rate);
}

void RatingView::answer()
{
    NoteRating(app, RatingAnswer::InForm);
    QDesktopServices::openUrl(QUrl(form));
}

void RatingView::close() { NoteRating(app, RatingAnswer::Closed); }
