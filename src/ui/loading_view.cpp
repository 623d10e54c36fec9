#include "ui/loading_view.h"

#include "app/app.h"
#include "app/navigator.h"

LoadingView::LoadingView(App& app) : Presenter(app)
{
    startUp.Add(1, [this](StartUp::Report report) { picture = report; });
    startUp.Add(1, [this](StartUp::Report report) {
        menu = report;
        Q_EMIT menuWanted();
    });
}

void LoadingView::start()
{
    startUp.Start([this] { Q_EMIT changed(); }, [this] { app.navigator.Send("Loading", "Finished"); });
}

void LoadingView::menuHasFailed() { menu.End(tr("The game did not open. Closing other apps may help.").toStdString()); }
