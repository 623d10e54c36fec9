#pragma once

#include "clans/records.h"
#include "ui/presenter.h"
#include "ui/row_list.h"

#include <QTimer>
#include <QVariantMap>
#include <QtQml/qqmlregistration.h>

/// The player's clan with its members and chat, or a list of clans to join.
class ClansView : public Presenter {
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("Created in C++")
    // For the format of clans see ClanRow, with { id, description } in addition; for people see PersonRow, with { id,
    // role, can }.
    Q_PROPERTY(QVariantMap own READ Own NOTIFY changed)
    Q_PROPERTY(RowList* members MEMBER members CONSTANT)
    Q_PROPERTY(RowList* entries MEMBER entries CONSTANT)          ///< see ChatRow
    Q_PROPERTY(QString tab MEMBER tab NOTIFY changed)             ///< see MyClan
    Q_PROPERTY(int news READ News NOTIFY changed)                 ///< unread messages and join requests in the chat
    Q_PROPERTY(QString unsentText READ UnsentText NOTIFY changed) ///< see MyClan
    Q_PROPERTY(bool sending READ IsSending NOTIFY changed)

    Q_PROPERTY(RowList* clansToJoin MEMBER clansToJoin CONSTANT)
    Q_PROPERTY(QString searchText READ SearchText NOTIFY changed)
    Q_PROPERTY(QVariantMap viewedClan READ ViewedClan NOTIFY changed)        ///< the clan that the player is looking at
    Q_PROPERTY(QVariantList viewedMembers READ ViewedMembers NOTIFY changed) ///< the members of `viewedClan`
    Q_PROPERTY(bool loadingMembers READ IsLoadingMembers NOTIFY changed) ///< whether `viewedMembers` is being loaded
    Q_PROPERTY(bool loading READ IsLoading NOTIFY changed)
    Q_PROPERTY(bool offline READ IsOffline NOTIFY changed)

    Q_PROPERTY(int badges READ Badges CONSTANT) ///< number of badges to choose from
    Q_PROPERTY(int price READ Price CONSTANT)   ///< price of creating a clan
    Q_PROPERTY(bool creating READ IsCreating NOTIFY changed)
    Q_PROPERTY(bool failed READ HasFailed NOTIFY changed)           ///< whether the last clan could not be created
    Q_PROPERTY(QString nameProblem READ NameProblem NOTIFY changed) ///< "length", "words", "taken" or empty
    Q_PROPERTY(QString descriptionProblem READ DescriptionProblem NOTIFY changed) ///< "missing", "words" or empty

public:
    explicit ClansView(App& app);

    QVariantMap Own() const;
    int News() const;
    QString UnsentText() const { return page.isSending ? QString() : QString::fromStdString(page.pendingText); }
    bool IsSending() const { return page.isSending; }
    QString SearchText() const { return QString::fromStdString(page.searchText); }
    QVariantMap ViewedClan() const { return Row(page.viewedClan); }
    QVariantList ViewedMembers() const { return People(page.viewedMembers, false); }
    bool IsLoadingMembers() const { return page.isLoadingMembers; }
    bool IsLoading() const { return page.isLoading; }
    bool IsOffline() const { return page.isOffline; }
    int Badges() const { return badges; }
    int Price() const;
    bool IsCreating() const { return page.creation == ClanPage::Creation::Busy; }
    bool HasFailed() const { return page.creation == ClanPage::Creation::Failed; }
    QString NameProblem() const;
    QString DescriptionProblem() const;

    Q_INVOKABLE void retry();
    Q_INVOKABLE void search(const QString& name);
    Q_INVOKABLE void lookAt(const QString& clan);
    Q_INVOKABLE void join(const QString& clan);
    Q_INVOKABLE void leave();
    /// For the parameters see CreateClan.
    Q_INVOKABLE void create(const QString& name, const QString& description, int badge, const QString& province,
                            bool open, int level);
    /// `what` is "accept", "promote", "demote" or "kick".
    /// `role` is the one that the player has seen. If it has changed since, this only shows a message.
    Q_INVOKABLE void act(const QString& person, const QString& role, const QString& what);
    Q_INVOKABLE void say(const QString& text);
    Q_INVOKABLE void showTab(const QString& tab);

Q_SIGNALS:
    void changed();

private:
    static constexpr int badges = 20;

    void FollowScreen();
    void Follow();
    void MarkChatRead();
    QVariantMap Row(const Clan& clan) const;
    QVariantList People(const std::vector<ClanMember>& people, bool isOwn) const;
    QVariantList Requests() const;
    QVariantList Entries() const;
    QString Marked(const QString& text) const;
    bool Has(NewClanError error) const;

    const ClanPage& page;
    RowList* members = new RowList(this);
    RowList* entries = new RowList(this);
    RowList* clansToJoin = new RowList(this);
    std::vector<NewClanError> errors; ///< of the last attempt to create a clan
    bool isHere = false;              ///< whether a clan screen is shown
    QString tab = "members";
    std::chrono::system_clock::time_point lastRead; ///< time of the last message that the player has seen
    QTimer minutes;
};
