<?xml version="1.0" encoding="utf-8"?>
<!DOCTYPE TS>
<TS version="2.1" language="fa" sourcelanguage="en">
<context>
    <name>BadgeSheet</name>
    <message>
        <source>BADGE</source>
        <translation>نشان کلن</translation>
    </message>
</context>
<context>
    <name>BattleTab</name>
    <message>
        <source>You have won everything here</source>
        <translation>همه‌ی جایزه‌های اینجا را برده‌اید</translation>
    </message>
    <message>
        <source>Win every reward on the previous island</source>
        <translation>اول همه‌ی جایزه‌های جزیره‌ی قبلی را ببرید</translation>
    </message>
    <message>
        <source>PLAY</source>
        <translation>بازی</translation>
    </message>
    <message>
        <source>TO MY ISLAND</source>
        <translation>جزیره‌ی من</translation>
    </message>
    <message>
        <source>Tap to skip</source>
        <translation>برای رد کردن، روی صفحه بزنید</translation>
    </message>
</context>
<context>
    <name>BoosterSign</name>
    <message>
        <source>+%1%</source>
        <translation>+%1٪</translation>
    </message>
</context>
<context>
    <name>Boosters</name>
    <message>
        <source>Ready</source>
        <translation>آماده</translation>
    </message>
    <message>
        <source>BOOSTERS</source>
        <translation>تقویت‌کننده‌ها</translation>
    </message>
    <message>
        <source>Experience</source>
        <translation>تجربه</translation>
    </message>
    <message>
        <source>More experience from your next battle</source>
        <translation>در نبرد بعدی تجربه‌ی بیشتری می‌گیرید</translation>
    </message>
    <message>
        <source>Trophies</source>
        <translation>جام</translation>
    </message>
    <message>
        <source>Two trophies instead of one if you win</source>
        <translation>اگر ببرید، به‌جای یک جام دو جام می‌گیرید</translation>
    </message>
    <message>
        <source>Next free boosters in %1</source>
        <translation>%1 مانده تا تقویت‌کننده‌ی رایگان بعدی</translation>
    </message>
    <message>
        <source>CONTINUE</source>
        <translation>ادامه</translation>
    </message>
    <message>
        <source>You have reached the last level</source>
        <translation>به آخرین سطح رسیده‌اید</translation>
    </message>
    <message>
        <source>You have won all trophies of this island</source>
        <translation>همه‌ی جام‌های این جزیره را برده‌اید</translation>
    </message>
</context>
<context>
    <name>ChatRow</name>
    <message>
        <source>Only you can see this</source>
        <translation>فقط شما این را می‌بینید</translation>
    </message>
    <message>
        <source>now</source>
        <translation>همین حالا</translation>
    </message>
    <message>
        <source>%1 min</source>
        <translation>%1 دقیقه پیش</translation>
    </message>
    <message>
        <source>%1 h</source>
        <translation>%1 ساعت پیش</translation>
    </message>
    <message>
        <source>%1 d</source>
        <translation>%1 روز پیش</translation>
    </message>
    <message>
        <source>%1 joined the clan</source>
        <translation>%1 عضو کلن شد</translation>
    </message>
    <message>
        <source>%1 left the clan</source>
        <translation>%1 از کلن رفت</translation>
    </message>
    <message>
        <source>%1 was removed</source>
        <translation>%1 از کلن حذف شد</translation>
    </message>
    <message>
        <source>%1 was promoted</source>
        <translation>%1 ترفیع گرفت</translation>
    </message>
    <message>
        <source>%1 was demoted</source>
        <translation>درجه‌ی %1 پایین آمد</translation>
    </message>
    <message>
        <source>wants to join</source>
        <translation>می‌خواهد عضو شود</translation>
    </message>
</context>
<context>
    <name>ChooseWeapons</name>
    <message>
        <source>YOUR WEAPONS</source>
        <translation>سلاح‌های شما</translation>
    </message>
    <message>
        <source>CONTINUE</source>
        <translation>ادامه</translation>
    </message>
</context>
<context>
    <name>ClanFacts</name>
    <message>
        <source>%1/%2</source>
        <translation>%1 از %2</translation>
    </message>
    <message>
        <source>Open</source>
        <translation>عمومی</translation>
    </message>
    <message>
        <source>Private</source>
        <translation>خصوصی</translation>
    </message>
    <message>
        <source>Level %1+</source>
        <translation>سطح %1 به بالا</translation>
    </message>
</context>
<context>
    <name>ClanInfo</name>
    <message>
        <source>PENDING</source>
        <translation>منتظر تأیید</translation>
    </message>
    <message>
        <source>FULL</source>
        <translation>تکمیل</translation>
    </message>
    <message>
        <source>JOIN</source>
        <translation>عضویت</translation>
    </message>
    <message>
        <source>ASK TO JOIN</source>
        <translation>درخواست عضویت</translation>
    </message>
</context>
<context>
    <name>ClanRow</name>
    <message>
        <source>%1/%2</source>
        <translation>%1 از %2</translation>
    </message>
    <message>
        <source>Level %1+</source>
        <translation>سطح %1 به بالا</translation>
    </message>
    <message>
        <source>JOIN</source>
        <translation>عضویت</translation>
    </message>
    <message>
        <source>Pending</source>
        <translation>منتظر تأیید</translation>
    </message>
    <message>
        <source>Full</source>
        <translation>تکمیل</translation>
    </message>
    <message>
        <source>Private</source>
        <translation>خصوصی</translation>
    </message>
</context>
<context>
    <name>Clans</name>
    <message>
        <source>CLANS</source>
        <translation>کلن‌ها</translation>
    </message>
    <message>
        <source>Find a clan by its name</source>
        <translation>نام کلن را بنویسید</translation>
    </message>
    <message>
        <source>Clans that begin with “%1”</source>
        <translation>نتیجه‌ی جست‌وجوی «%1»</translation>
    </message>
    <message>
        <source>Clans for you</source>
        <translation>کلن‌های پیشنهادی</translation>
    </message>
    <message>
        <source>No clan has this name</source>
        <translation>کلنی با این نام پیدا نشد</translation>
    </message>
    <message>
        <source>No clans yet</source>
        <translation>هنوز کلنی ساخته نشده</translation>
    </message>
    <message>
        <source>Try another name, or create this clan yourself.</source>
        <translation>نام دیگری را امتحان کنید یا خودتان این کلن را بسازید.</translation>
    </message>
    <message>
        <source>Create the first one!</source>
        <translation>اولین کلن را شما بسازید!</translation>
    </message>
    <message>
        <source>CREATE A CLAN</source>
        <translation>ساخت کلن</translation>
    </message>
    <message>
        <source>Clans need the internet.</source>
        <translation>برای دیدن کلن‌ها به اینترنت نیاز دارید.</translation>
    </message>
    <message>
        <source>One moment…</source>
        <translation>چند لحظه…</translation>
    </message>
</context>
<context>
    <name>CollectionView</name>
    <message>
        <source>Won on %1</source>
        <translation>جایزه‌ی %1</translation>
    </message>
    <message>
        <source>Sold on %1</source>
        <translation>خرید در %1</translation>
    </message>
</context>
<context>
    <name>CreateClan</name>
    <message>
        <source>NEW CLAN</source>
        <translation>کلن جدید</translation>
    </message>
    <message>
        <source>Name</source>
        <translation>نام کلن</translation>
    </message>
    <message>
        <source>3 to 20 letters</source>
        <translation>۳ تا ۲۰ حرف</translation>
    </message>
    <message>
        <source>Please enter a name between 3 and 20 characters.</source>
        <translation>نام باید ۳ تا ۲۰ حرف باشد</translation>
    </message>
    <message>
        <source>Invalid Name</source>
        <translation>این نام مناسب نیست</translation>
    </message>
    <message>
        <source>This name is taken</source>
        <translation>این نام قبلاً گرفته شده</translation>
    </message>
    <message>
        <source>What is your clan about?</source>
        <translation>معرفی کلن</translation>
    </message>
    <message>
        <source>We play every evening and help each other.</source>
        <translation>هر شب بازی می‌کنیم و هوای هم را داریم.</translation>
    </message>
    <message>
        <source>Please enter a description of up to 250 characters.</source>
        <translation>معرفی کلن را بنویسید؛ حداکثر ۲۵۰ حرف</translation>
    </message>
    <message>
        <source>Invalid Descriptions</source>
        <translation>بعضی کلمه‌ها مناسب نیستند</translation>
    </message>
    <message>
        <source>Choose your province</source>
        <translation>استان را انتخاب کنید</translation>
    </message>
    <message>
        <source>Open</source>
        <translation>عمومی</translation>
    </message>
    <message>
        <source>Private</source>
        <translation>خصوصی</translation>
    </message>
    <message>
        <source>Everybody can join</source>
        <translation>همه می‌توانند عضو شوند</translation>
    </message>
    <message>
        <source>You decide who joins</source>
        <translation>اعضا را شما انتخاب می‌کنید</translation>
    </message>
    <message>
        <source>From level %1</source>
        <translation>از سطح %1</translation>
    </message>
    <message>
        <source>It did not work. You have your coins back.</source>
        <translation>کلن ساخته نشد. سکه‌هایتان برگشت.</translation>
    </message>
    <message>
        <source>CREATE</source>
        <translation>ساخت کلن</translation>
    </message>
    <message>
        <source>Your clan is hoisting its flag…</source>
        <translation>پرچم کلن بالا می‌رود…</translation>
    </message>
</context>
<context>
    <name>Defeat</name>
    <message>
        <source>DEFEAT</source>
        <translation>شکست</translation>
    </message>
    <message>
        <source>The sea gives every captain a second chance</source>
        <translation>دریا به هر ناخدایی فرصت دوباره می‌دهد</translation>
    </message>
</context>
<context>
    <name>Field</name>
    <message>
        <source>%1 of %2</source>
        <translation>%1 از %2</translation>
    </message>
</context>
<context>
    <name>FleetSetup</name>
    <message>
        <source>YOUR FLEET</source>
        <translation>ناوگان شما</translation>
    </message>
    <message>
        <source>START</source>
        <translation>شروع</translation>
    </message>
    <message>
        <source>Every ship needs a place on the sea</source>
        <translation>همه‌ی کشتی‌ها را روی دریا بچینید</translation>
    </message>
    <message>
        <source>Drag a ship to move it, tap it to turn it</source>
        <translation>کشتی را بکشید تا جابه‌جا شود؛ رویش بزنید تا بچرخد</translation>
    </message>
    <message>
        <source>Another ship lies there</source>
        <translation>کشتی دیگری آنجاست</translation>
    </message>
    <message>
        <source>The whole ship has to be on the sea</source>
        <translation>کشتی باید کامل روی دریا باشد</translation>
    </message>
</context>
<context>
    <name>FleetTab</name>
    <message>
        <source>Carrier</source>
        <translation>هواپیمابر</translation>
    </message>
    <message>
        <source>Korvane</source>
        <translation>کوروان</translation>
    </message>
    <message>
        <source>Cruiser</source>
        <translation>رزم‌ناو</translation>
    </message>
    <message>
        <source>Submarine</source>
        <translation>زیردریایی</translation>
    </message>
    <message>
        <source>Destroyer</source>
        <translation>ناوشکن</translation>
    </message>
</context>
<context>
    <name>Footer</name>
    <message>
        <source>Shop</source>
        <translation>فروشگاه</translation>
    </message>
    <message>
        <source>Fleet</source>
        <translation>ناوگان</translation>
    </message>
    <message>
        <source>Battle</source>
        <translation>نبرد</translation>
    </message>
    <message>
        <source>Weapons</source>
        <translation>سلاح‌ها</translation>
    </message>
    <message>
        <source>Settings</source>
        <translation>تنظیمات</translation>
    </message>
</context>
<context>
    <name>Islands</name>
    <message>
        <source>Tropical Island</source>
        <translation>جزیره‌ی استوایی</translation>
    </message>
    <message>
        <source>Waterfall Island</source>
        <translation>جزیره‌ی آبشار</translation>
    </message>
    <message>
        <source>Sakura Island</source>
        <translation>جزیره‌ی ساکورا</translation>
    </message>
    <message>
        <source>Rune Island</source>
        <translation>جزیره‌ی طلسم</translation>
    </message>
    <message>
        <source>Ice Island</source>
        <translation>جزیره‌ی یخ</translation>
    </message>
    <message>
        <source>Volcano Island</source>
        <translation>جزیره‌ی آتشفشان</translation>
    </message>
    <message>
        <source>Golden Island</source>
        <translation>جزیره‌ی طلایی</translation>
    </message>
</context>
<context>
    <name>ItemFoot</name>
    <message>
        <source>EQUIP</source>
        <translation>انتخاب</translation>
    </message>
    <message>
        <source>UNEQUIP</source>
        <translation>کنار گذاشتن</translation>
    </message>
    <message>
        <source>In use</source>
        <translation>فعال</translation>
    </message>
    <message>
        <source>Level %1</source>
        <translation>سطح %1</translation>
    </message>
</context>
<context>
    <name>ItemSlot</name>
    <message>
        <source>NEW</source>
        <translation>جدید</translation>
    </message>
    <message>
        <source>For sale as soon as you reach this island. Win battles to get there!</source>
        <translation>در این جزیره فروخته می‌شود. نبردها را ببرید تا به آن برسید!</translation>
    </message>
    <message>
        <source>A reward of this island. Win battles to get there!</source>
        <translation>جایزه‌ی این جزیره است. نبردها را ببرید تا به آن برسید!</translation>
    </message>
</context>
<context>
    <name>Leaderboards</name>
    <message>
        <source>LEADERBOARDS</source>
        <translation>برترین‌ها</translation>
    </message>
    <message>
        <source>Weekly</source>
        <translation>هفتگی</translation>
    </message>
    <message>
        <source>Monthly</source>
        <translation>ماهانه</translation>
    </message>
    <message>
        <source>All time</source>
        <translation>کلی</translation>
    </message>
    <message>
        <source>Next round in %1</source>
        <translation>%1 مانده تا دور بعد</translation>
    </message>
    <message>
        <source>The board is on its way…</source>
        <translation>در حال دریافت جدول…</translation>
    </message>
    <message>
        <source>Nobody is here yet</source>
        <translation>هنوز کسی اینجا نیست</translation>
    </message>
    <message>
        <source>Win a battle and take first place!</source>
        <translation>یک نبرد ببرید و نفر اول شوید!</translation>
    </message>
    <message>
        <source>The board needs the internet.</source>
        <translation>برای دیدن جدول به اینترنت نیاز دارید.</translation>
    </message>
</context>
<context>
    <name>LevelUp</name>
    <message>
        <source>LEVEL %1</source>
        <translation>سطح %1</translation>
    </message>
    <message>
        <source>New weapon: %1</source>
        <translation>سلاح جدید: %1</translation>
    </message>
</context>
<context>
    <name>Loading</name>
    <message>
        <source>KORVANE</source>
        <translation>کوروان</translation>
    </message>
    <message>
        <source>TRY AGAIN</source>
        <translation>تلاش دوباره</translation>
    </message>
</context>
<context>
    <name>LoadingView</name>
    <message>
        <source>The game did not open. Closing other apps may help.</source>
        <translation>بازی باز نشد. شاید بستن برنامه‌های دیگر کمک کند.</translation>
    </message>
</context>
<context>
    <name>Main</name>
    <message>
        <source>Korvane</source>
        <translation>کوروان</translation>
    </message>
</context>
<context>
    <name>MatchBoard</name>
    <message>
        <source>FIRE</source>
        <translation>آتش</translation>
    </message>
    <message>
        <source>GIVE UP?</source>
        <translation>تسلیم می‌شوید؟</translation>
    </message>
    <message>
        <source>You will lose this battle.</source>
        <translation>این نبرد باخت حساب می‌شود.</translation>
    </message>
    <message>
        <source>FIGHT ON</source>
        <translation>ادامه‌ی نبرد</translation>
    </message>
    <message>
        <source>GIVE UP</source>
        <translation>تسلیم</translation>
    </message>
    <message>
        <source>Ready in %1 turns</source>
        <translation>%1 نوبت دیگر آماده می‌شود</translation>
    </message>
    <message>
        <source>Ready next turn</source>
        <translation>نوبت بعد آماده می‌شود</translation>
    </message>
    <message>
        <source>One special weapon a turn</source>
        <translation>در هر نوبت فقط یک سلاح ویژه</translation>
    </message>
    <message>
        <source>No microphone</source>
        <translation>میکروفونی پیدا نشد</translation>
    </message>
    <message>
        <source>Hold to talk</source>
        <translation>برای صحبت، نگه دارید</translation>
    </message>
    <message>
        <source>You have already shot there</source>
        <translation>اینجا را قبلاً زده‌اید</translation>
    </message>
    <message>
        <source>Wait for your turn</source>
        <translation>صبر کنید تا نوبت شما شود</translation>
    </message>
    <message>
        <source>Three shots a turn</source>
        <translation>سه شلیک در هر نوبت</translation>
    </message>
</context>
<context>
    <name>MatchResult</name>
    <message>
        <source>PLAY AGAIN</source>
        <translation>بازی دوباره</translation>
    </message>
    <message>
        <source>MENU</source>
        <translation>منو</translation>
    </message>
</context>
<context>
    <name>MemberRow</name>
    <message>
        <source>Captain</source>
        <translation>ناخدا</translation>
    </message>
    <message>
        <source>Officer</source>
        <translation>افسر</translation>
    </message>
    <message>
        <source>Member</source>
        <translation>عضو</translation>
    </message>
    <message>
        <source>Wants to join</source>
        <translation>منتظر تأیید</translation>
    </message>
</context>
<context>
    <name>MessageSheet</name>
    <message>
        <source>LOW ON COINS</source>
        <translation>سکه کم دارید</translation>
    </message>
    <message>
        <source>TO THE SHOP</source>
        <translation>فروشگاه</translation>
    </message>
    <message>
        <source>Your purse is too light for this. Sail for the shop?</source>
        <translation>سکه‌هایتان کافی نیست. سری به فروشگاه می‌زنید؟</translation>
    </message>
    <message>
        <source>LOW ON GEMS</source>
        <translation>الماس کم دارید</translation>
    </message>
    <message>
        <source>This costs more gems than you have. Sail for the shop?</source>
        <translation>الماس‌هایتان کافی نیست. سری به فروشگاه می‌زنید؟</translation>
    </message>
    <message>
        <source>NOT BOUGHT</source>
        <translation>خرید انجام نشد</translation>
    </message>
    <message>
        <source>OK</source>
        <translation>متوجه شدم</translation>
    </message>
    <message>
        <source>The purchase did not go through. Please try again later.</source>
        <translation>مشکلی پیش آمد. لطفاً کمی بعد دوباره امتحان کنید.</translation>
    </message>
    <message>
        <source>NO INTERNET</source>
        <translation>اینترنت وصل نیست</translation>
    </message>
    <message>
        <source>You need the internet to find an opponent.</source>
        <translation>برای پیدا کردن حریف به اینترنت نیاز دارید.</translation>
    </message>
    <message>
        <source>A NEW VOYAGE</source>
        <translation>سفری از نو</translation>
    </message>
    <message>
        <source>Your saved game could not be read, so this is a fresh start. The old one is kept.</source>
        <translation>بازی ذخیره‌شده‌تان باز نشد و از نو شروع می‌کنید. بازی قبلی را نگه داشته‌ایم.</translation>
    </message>
    <message>
        <source>NEW VERSION</source>
        <translation>نسخه‌ی جدید</translation>
    </message>
    <message>
        <source>UPDATE</source>
        <translation>به‌روزرسانی</translation>
    </message>
    <message>
        <source>This version is too old for the open sea. Please update to play on.</source>
        <translation>این نسخه قدیمی شده. برای ادامه‌ی بازی به‌روزرسانی کنید.</translation>
    </message>
    <message>
        <source>A better Korvane is ready for you.</source>
        <translation>نسخه‌ی بهتری از کوروان آماده است.</translation>
    </message>
    <message>
        <source>LATER</source>
        <translation>بعداً</translation>
    </message>
    <message>
        <source>DROP ANCHOR?</source>
        <translation>لنگر می‌اندازید؟</translation>
    </message>
    <message>
        <source>Do you want to leave the game?</source>
        <translation>می‌خواهید از بازی خارج شوید؟</translation>
    </message>
    <message>
        <source>STAY</source>
        <translation>می‌مانم</translation>
    </message>
    <message>
        <source>LEAVE</source>
        <translation>می‌روم</translation>
    </message>
    <message>
        <source>NO LUCK</source>
        <translation>انجام نشد</translation>
    </message>
    <message>
        <source>That did not work. Please try again later.</source>
        <translation>مشکلی پیش آمد. کمی بعد دوباره امتحان کنید.</translation>
    </message>
    <message>
        <source>NO ANSWER YET</source>
        <translation>هنوز جوابی نرسیده</translation>
    </message>
    <message>
        <source>Once you are online, you will have your new clan or your coins back.</source>
        <translation>وقتی اینترنت وصل شود، یا کلن جدیدتان آماده است یا سکه‌هایتان برمی‌گردد.</translation>
    </message>
    <message>
        <source>LAST CAPTAIN</source>
        <translation>آخرین ناخدا</translation>
    </message>
    <message>
        <source>Your clan needs a captain. Make somebody else captain before you leave.</source>
        <translation>کلن نباید بی‌ناخدا بماند. پیش از رفتن، یک نفر دیگر را ناخدا کنید.</translation>
    </message>
    <message>
        <source>TOO LATE</source>
        <translation>دیر شد</translation>
    </message>
    <message>
        <source>Somebody was faster. The list is up to date now.</source>
        <translation>یک نفر زودتر دست‌به‌کار شد. فهرست را به‌روز کردیم.</translation>
    </message>
    <message>
        <source>REMOVED</source>
        <translation>از کلن حذف شدید</translation>
    </message>
    <message>
        <source>You were removed from your clan. Other clans are looking for members!</source>
        <translation>کلن‌های دیگر دنبال عضو جدید هستند!</translation>
    </message>
    <message>
        <source>Your purse is too light for this. Battles and rewards will fill it!</source>
        <translation>سکه‌هایتان کافی نیست. با نبرد و جایزه کیسه‌تان پر می‌شود!</translation>
    </message>
    <message>
        <source>This costs more gems than you have. Free boosters come every day!</source>
        <translation>الماس‌هایتان کافی نیست. هر روز تقویت‌کننده‌ی رایگان می‌گیرید!</translation>
    </message>
    <message>
        <source>SAIL THERE</source>
        <translation>رفتن به آنجا</translation>
    </message>
    <message>
        <source>Your purse is too light for this island. Win some coins on %1!</source>
        <translation>سکه‌هایتان برای این جزیره کافی نیست. در «%1» سکه جمع کنید!</translation>
    </message>
    <message>
        <source>CLAN IS FULL</source>
        <translation>کلن پر است</translation>
    </message>
    <message>
        <source>Somebody took the last place. Other clans are looking for members!</source>
        <translation>آخرین جای خالی پر شد. کلن‌های دیگر عضو می‌خواهند!</translation>
    </message>
    <message>
        <source>This version is too old for the open sea. Get the new one where you got this.</source>
        <translation>این نسخه قدیمی شده. نسخه‌ی جدید را از همان جایی بگیرید که این را گرفتید.</translation>
    </message>
</context>
<context>
    <name>MyClan</name>
    <message>
        <source>Members</source>
        <translation>اعضا</translation>
    </message>
    <message>
        <source>Chat</source>
        <translation>گفت‌وگو</translation>
    </message>
    <message>
        <source>All quiet</source>
        <translation>فعلاً خبری نیست</translation>
    </message>
    <message>
        <source>Say hello to your clan!</source>
        <translation>به هم‌کلنی‌ها سلام کنید!</translation>
    </message>
    <message>
        <source>Write to your clan</source>
        <translation>پیامی بنویسید</translation>
    </message>
    <message>
        <source>Not sent. Your text is still here.</source>
        <translation>ارسال نشد. پیامتان همین‌جاست.</translation>
    </message>
    <message>
        <source>LEAVE?</source>
        <translation>می‌روید؟</translation>
    </message>
    <message>
        <source>You will leave %1 and its chat.</source>
        <translation>از کلن %1 و گفت‌وگوی آن بیرون می‌روید.</translation>
    </message>
    <message>
        <source>STAY</source>
        <translation>می‌مانم</translation>
    </message>
    <message>
        <source>LEAVE</source>
        <translation>می‌روم</translation>
    </message>
    <message>
        <source>REMOVE?</source>
        <translation>حذف شود؟</translation>
    </message>
    <message>
        <source>%1 will be removed from the clan.</source>
        <translation>%1 از کلن حذف می‌شود.</translation>
    </message>
    <message>
        <source>NO</source>
        <translation>نه</translation>
    </message>
    <message>
        <source>REMOVE</source>
        <translation>حذف</translation>
    </message>
    <message>
        <source>One moment…</source>
        <translation>چند لحظه…</translation>
    </message>
</context>
<context>
    <name>NameDialog</name>
    <message>
        <source>YOUR NAME</source>
        <translation>نام شما</translation>
    </message>
    <message>
        <source>%1 to %2 letters</source>
        <translation>%1 تا %2 حرف</translation>
    </message>
    <message>
        <source>SAVE</source>
        <translation>ذخیره</translation>
    </message>
    <message>
        <source>The first new name was free. This one costs coins.</source>
        <translation>این بار تغییر نام سکه می‌خواهد.</translation>
    </message>
    <message>
        <source>The first new name is free. Choose it well!</source>
        <translation>اولین تغییر نام رایگان است. خوب انتخاب کنید!</translation>
    </message>
</context>
<context>
    <name>Names</name>
    <message>
        <source>Guest</source>
        <translation>کاربر مهمان</translation>
    </message>
</context>
<context>
    <name>Newcomer</name>
    <message>
        <source>All places are taken. Tap the weapon you want to replace.</source>
        <translation>هر چهار جا پر است. روی سلاحی بزنید تا کنار برود.</translation>
    </message>
    <message>
        <source>CANCEL</source>
        <translation>انصراف</translation>
    </message>
</context>
<context>
    <name>NoConnection</name>
    <message>
        <source>No connection</source>
        <translation>اینترنت وصل نیست</translation>
    </message>
    <message>
        <source>TRY AGAIN</source>
        <translation>تلاش دوباره</translation>
    </message>
</context>
<context>
    <name>Notification</name>
    <message>
        <source>Your free boosters are ready</source>
        <translation>تقویت‌کننده‌های رایگان آماده‌اند</translation>
    </message>
    <message>
        <source>Your next battle brings more experience and trophies. Set sail!</source>
        <translation>نبرد بعدی تجربه و جام بیشتری دارد. به دریا بزنید!</translation>
    </message>
    <message>
        <source>Enemy fleet in sight</source>
        <translation>ناوگان دشمن در دیدرس است</translation>
    </message>
    <message>
        <source>Your guns are loaded, captain. Give the order!</source>
        <translation>توپ‌ها پر شده‌اند، ناخدا. منتظر فرمان شماییم.</translation>
    </message>
    <message>
        <source>The sea is calm without you</source>
        <translation>دریا بدون شما آرام است</translation>
    </message>
    <message>
        <source>Your crew is waiting for its captain.</source>
        <translation>خدمه چشم‌به‌راه ناخدایشان هستند.</translation>
    </message>
</context>
<context>
    <name>Paints</name>
    <message>
        <source>Classic</source>
        <translation>کلاسیک</translation>
    </message>
    <message>
        <source>Old Fleet</source>
        <translation>ناوگان قدیم</translation>
    </message>
    <message>
        <source>Storm Cloud</source>
        <translation>ابر توفانی</translation>
    </message>
    <message>
        <source>Dazzle</source>
        <translation>خطای دید</translation>
    </message>
    <message>
        <source>Coral Reef</source>
        <translation>صخره‌ی مرجانی</translation>
    </message>
    <message>
        <source>Deep Winter</source>
        <translation>دل زمستان</translation>
    </message>
    <message>
        <source>Persian Tile</source>
        <translation>کاشی ایرانی</translation>
    </message>
    <message>
        <source>Lava</source>
        <translation>گدازه</translation>
    </message>
    <message>
        <source>Neon Night</source>
        <translation>شب نئونی</translation>
    </message>
    <message>
        <source>Gold Admiral</source>
        <translation>دریاسالار طلایی</translation>
    </message>
</context>
<context>
    <name>PersonMenu</name>
    <message>
        <source>View profile</source>
        <translation>پروفایل</translation>
    </message>
    <message>
        <source>Accept</source>
        <translation>قبول درخواست</translation>
    </message>
    <message>
        <source>Promote</source>
        <translation>ترفیع</translation>
    </message>
    <message>
        <source>Demote</source>
        <translation>تنزل درجه</translation>
    </message>
    <message>
        <source>Decline</source>
        <translation>رد درخواست</translation>
    </message>
    <message>
        <source>Remove</source>
        <translation>حذف از کلن</translation>
    </message>
    <message>
        <source>Report</source>
        <translation>گزارش</translation>
    </message>
</context>
<context>
    <name>PersonRow</name>
    <message>
        <source>Level %1</source>
        <translation>سطح %1</translation>
    </message>
</context>
<context>
    <name>PersonSheet</name>
    <message>
        <source>Level %1</source>
        <translation>سطح %1</translation>
    </message>
</context>
<context>
    <name>PlayerCard</name>
    <message>
        <source>Battles</source>
        <translation>نبرد</translation>
    </message>
    <message>
        <source>Wins</source>
        <translation>برد</translation>
    </message>
</context>
<context>
    <name>PlayerPlate</name>
    <message>
        <source>Level %1</source>
        <translation>سطح %1</translation>
    </message>
    <message>
        <source>Opponent</source>
        <translation>حریف</translation>
    </message>
    <message>
        <source>You</source>
        <translation>شما</translation>
    </message>
    <message>
        <source>Away · %1</source>
        <translation>آفلاین · %1</translation>
    </message>
</context>
<context>
    <name>PriceTag</name>
    <message>
        <source>Free</source>
        <translation>رایگان</translation>
    </message>
</context>
<context>
    <name>Profile</name>
    <message>
        <source>PROFILE</source>
        <translation>پروفایل</translation>
    </message>
    <message>
        <source>Avatars</source>
        <translation>آواتارها</translation>
    </message>
    <message>
        <source>Frames</source>
        <translation>قاب‌ها</translation>
    </message>
    <message>
        <source>Titles</source>
        <translation>لقب‌ها</translation>
    </message>
</context>
<context>
    <name>ProvinceSheet</name>
    <message>
        <source>PROVINCE</source>
        <translation>استان</translation>
    </message>
</context>
<context>
    <name>Provinces</name>
    <message>
        <source>East Azerbaijan</source>
        <translation>آذربایجان شرقی</translation>
    </message>
    <message>
        <source>West Azerbaijan</source>
        <translation>آذربایجان غربی</translation>
    </message>
    <message>
        <source>Ardabil</source>
        <translation>اردبیل</translation>
    </message>
    <message>
        <source>Isfahan</source>
        <translation>اصفهان</translation>
    </message>
    <message>
        <source>Alborz</source>
        <translation>البرز</translation>
    </message>
    <message>
        <source>Ilam</source>
        <translation>ایلام</translation>
    </message>
    <message>
        <source>Bushehr</source>
        <translation>بوشهر</translation>
    </message>
    <message>
        <source>Tehran</source>
        <translation>تهران</translation>
    </message>
    <message>
        <source>Chaharmahal and Bakhtiari</source>
        <translation>چهارمحال و بختیاری</translation>
    </message>
    <message>
        <source>South Khorasan</source>
        <translation>خراسان جنوبی</translation>
    </message>
    <message>
        <source>Razavi Khorasan</source>
        <translation>خراسان رضوی</translation>
    </message>
    <message>
        <source>North Khorasan</source>
        <translation>خراسان شمالی</translation>
    </message>
    <message>
        <source>Khuzestan</source>
        <translation>خوزستان</translation>
    </message>
    <message>
        <source>Zanjan</source>
        <translation>زنجان</translation>
    </message>
    <message>
        <source>Semnan</source>
        <translation>سمنان</translation>
    </message>
    <message>
        <source>Sistan and Baluchestan</source>
        <translation>سیستان و بلوچستان</translation>
    </message>
    <message>
        <source>Fars</source>
        <translation>فارس</translation>
    </message>
    <message>
        <source>Qazvin</source>
        <translation>قزوین</translation>
    </message>
    <message>
        <source>Qom</source>
        <translation>قم</translation>
    </message>
    <message>
        <source>Kurdistan</source>
        <translation>کردستان</translation>
    </message>
    <message>
        <source>Kerman</source>
        <translation>کرمان</translation>
    </message>
    <message>
        <source>Kermanshah</source>
        <translation>کرمانشاه</translation>
    </message>
    <message>
        <source>Kohgiluyeh and Boyer-Ahmad</source>
        <translation>کهگیلویه و بویراحمد</translation>
    </message>
    <message>
        <source>Golestan</source>
        <translation>گلستان</translation>
    </message>
    <message>
        <source>Gilan</source>
        <translation>گیلان</translation>
    </message>
    <message>
        <source>Lorestan</source>
        <translation>لرستان</translation>
    </message>
    <message>
        <source>Mazandaran</source>
        <translation>مازندران</translation>
    </message>
    <message>
        <source>Markazi</source>
        <translation>مرکزی</translation>
    </message>
    <message>
        <source>Hormozgan</source>
        <translation>هرمزگان</translation>
    </message>
    <message>
        <source>Hamadan</source>
        <translation>همدان</translation>
    </message>
    <message>
        <source>Yazd</source>
        <translation>یزد</translation>
    </message>
</context>
<context>
    <name>RateSheet</name>
    <message>
        <source>It sank</source>
        <translation>غرق شد!</translation>
    </message>
    <message>
        <source>It leaks</source>
        <translation>نشتی دارد</translation>
    </message>
    <message>
        <source>It floats</source>
        <translation>بد نیست</translation>
    </message>
    <message>
        <source>It sails well</source>
        <translation>خوب پیش می‌رود</translation>
    </message>
    <message>
        <source>I love it!</source>
        <translation>عاشقش شدم!</translation>
    </message>
    <message>
        <source>LIKE KORVANE?</source>
        <translation>نظرتان چیست؟</translation>
    </message>
    <message>
        <source>Tap a star</source>
        <translation>چند ستاره می‌دهید؟</translation>
    </message>
    <message>
        <source>TELL US WHY</source>
        <translation>ثبت نظر</translation>
    </message>
    <message>
        <source>RATE IN THE STORE</source>
        <translation>ثبت امتیاز</translation>
    </message>
</context>
<context>
    <name>ReportSheet</name>
    <message>
        <source>REPORT</source>
        <translation>گزارش</translation>
    </message>
    <message>
        <source>Why are you reporting %1?</source>
        <translation>چرا %1 را گزارش می‌کنید؟</translation>
    </message>
    <message>
        <source>Insults in the chat</source>
        <translation>توهین در گفت‌وگو</translation>
    </message>
    <message>
        <source>An offensive name</source>
        <translation>نام نامناسب</translation>
    </message>
    <message>
        <source>Unfair play</source>
        <translation>تقلب در بازی</translation>
    </message>
    <message>
        <source>Something else</source>
        <translation>مورد دیگر</translation>
    </message>
    <message>
        <source>The note stays on this device.</source>
        <translation>این یادداشت فقط روی همین دستگاه می‌ماند.</translation>
    </message>
    <message>
        <source>Noted on this device</source>
        <translation>روی همین دستگاه یادداشت شد</translation>
    </message>
    <message>
        <source>The note is not sent to anyone.</source>
        <translation>این یادداشت برای کسی فرستاده نمی‌شود.</translation>
    </message>
    <message>
        <source>OK</source>
        <translation>متوجه شدم</translation>
    </message>
    <message>
        <source>NOTE IT</source>
        <translation>ثبت یادداشت</translation>
    </message>
</context>
<context>
    <name>ReturnSheet</name>
    <message>
        <source>YOUR BATTLE</source>
        <translation>نبرد شما</translation>
    </message>
    <message>
        <source>Your last battle is not over. Do you want to go back to it?</source>
        <translation>نبرد قبلی هنوز تمام نشده. برمی‌گردید؟</translation>
    </message>
    <message>
        <source>Your last battle has ended. Do you want to see how?</source>
        <translation>نبرد قبلی تمام شده. می‌خواهید نتیجه را ببینید؟</translation>
    </message>
    <message>
        <source>Back to your battle…</source>
        <translation>در حال بازگشت به نبرد…</translation>
    </message>
    <message>
        <source>No Internet Connection!</source>
        <translation>اینترنت متصل نیست!</translation>
    </message>
    <message>
        <source>GO BACK</source>
        <translation>برمی‌گردم</translation>
    </message>
    <message>
        <source>GIVE UP</source>
        <translation>تسلیم</translation>
    </message>
    <message>
        <source>SHOW ME</source>
        <translation>دیدن نتیجه</translation>
    </message>
    <message>
        <source>NO</source>
        <translation>نه</translation>
    </message>
    <message>
        <source>Your opponent did not come. Try again!</source>
        <translation>حریف نیامد. دوباره امتحان کنید!</translation>
    </message>
    <message>
        <source>OK</source>
        <translation>متوجه شدم</translation>
    </message>
    <message>
        <source>A server problem ended your battle. Nobody lost.</source>
        <translation>نبرد به‌خاطر مشکل سرور نیمه‌کاره ماند و برای کسی باخت حساب نمی‌شود.</translation>
    </message>
    <message>
        <source>Reconnect Time Has Finished! You have lost this battle.</source>
        <translation>وقت اتصال مجدد تمام شده است! این نبرد را باختید.</translation>
    </message>
    <message>
        <source>There was no server for your battle. Try again later!</source>
        <translation>سروری برای نبرد شما پیدا نشد. بعداً دوباره امتحان کنید!</translation>
    </message>
</context>
<context>
    <name>Reveal</name>
    <message>
        <source>IN USE</source>
        <translation>فعال</translation>
    </message>
    <message>
        <source>USE NOW</source>
        <translation>انتخاب</translation>
    </message>
    <message>
        <source>CONTINUE</source>
        <translation>ادامه</translation>
    </message>
</context>
<context>
    <name>RewardWon</name>
    <message>
        <source>REWARD WON</source>
        <translation>جایزه بردید!</translation>
    </message>
</context>
<context>
    <name>Rewards</name>
    <message>
        <source>Coins</source>
        <translation>سکه</translation>
    </message>
    <message>
        <source>A new avatar for your profile</source>
        <translation>آواتار جدید برای پروفایل شما</translation>
    </message>
    <message>
        <source>A new frame for your avatar</source>
        <translation>قاب جدید برای آواتار شما</translation>
    </message>
    <message>
        <source>The title “%1”</source>
        <translation>لقب «%1»</translation>
    </message>
    <message>
        <source>New colours for your carrier: %1</source>
        <translation>طرح جدید هواپیمابر: %1</translation>
    </message>
    <message>
        <source>New colours for your korvane: %1</source>
        <translation>طرح جدید کوروان: %1</translation>
    </message>
    <message>
        <source>New colours for your cruiser: %1</source>
        <translation>طرح جدید رزم‌ناو: %1</translation>
    </message>
    <message>
        <source>New colours for your submarine: %1</source>
        <translation>طرح جدید زیردریایی: %1</translation>
    </message>
    <message>
        <source>New colours for your destroyer: %1</source>
        <translation>طرح جدید ناوشکن: %1</translation>
    </message>
</context>
<context>
    <name>Search</name>
    <message>
        <source>Looking for an opponent</source>
        <translation>در جست‌وجوی حریف</translation>
    </message>
    <message>
        <source>CANCEL</source>
        <translation>انصراف</translation>
    </message>
    <message>
        <source>No connection. Trying again…</source>
        <translation>در تلاش برای اتصال…</translation>
    </message>
    <message>
        <source>Servers are full. Trying again…</source>
        <translation>سرورها شلوغ‌اند. کمی صبر کنید…</translation>
    </message>
    <message>
        <source>Please update the game</source>
        <translation>لطفاً بازی را به‌روز کنید</translation>
    </message>
    <message>
        <source>Back after the update</source>
        <translation>پس از به‌روزرسانی برمی‌گردیم</translation>
    </message>
</context>
<context>
    <name>SettingsTab</name>
    <message>
        <source>Music</source>
        <translation>موسیقی</translation>
    </message>
    <message>
        <source>Sounds</source>
        <translation>صداها</translation>
    </message>
    <message>
        <source>Vibration</source>
        <translation>لرزش</translation>
    </message>
    <message>
        <source>Notifications</source>
        <translation>اعلان‌ها</translation>
    </message>
    <message>
        <source>GET HELP</source>
        <translation>پشتیبانی</translation>
    </message>
    <message>
        <source>Your player ID</source>
        <translation>شناسه‌ی شما</translation>
    </message>
    <message>
        <source>Version %1</source>
        <translation>نسخه‌ی %1</translation>
    </message>
</context>
<context>
    <name>ShopTab</name>
    <message>
        <source>COINS</source>
        <translation>سکه</translation>
    </message>
    <message>
        <source>GEMS</source>
        <translation>الماس</translation>
    </message>
    <message>
        <source>This harbour has no store yet. Battles and rewards still fill your purse!</source>
        <translation>این بندر هنوز فروشگاه ندارد، اما با نبرد و جایزه هم کیسه‌تان پر می‌شود!</translation>
    </message>
    <message>
        <source>%1 (TEST)</source>
        <translation>%1 (آزمایشی)</translation>
    </message>
</context>
<context>
    <name>ShopView</name>
    <message>
        <source>%1 Tooman</source>
        <translation>%1 تومان</translation>
    </message>
</context>
<context>
    <name>TimeLeft</name>
    <message>
        <source>%1 d %2 h</source>
        <translation>%1 روز و %2 ساعت</translation>
    </message>
    <message>
        <source>%1 h %2 min</source>
        <translation>%1 ساعت و %2 دقیقه</translation>
    </message>
    <message>
        <source>%1 min %2 s</source>
        <translation>%1 دقیقه و %2 ثانیه</translation>
    </message>
    <message>
        <source>%1 d</source>
        <translation>%1 روز</translation>
    </message>
    <message>
        <source>%1 h</source>
        <translation>%1 ساعت</translation>
    </message>
</context>
<context>
    <name>Titles</name>
    <message>
        <source>Deckhand</source>
        <translation>ملوان</translation>
    </message>
    <message>
        <source>Night Watch</source>
        <translation>نگهبان شب</translation>
    </message>
    <message>
        <source>Helmsman</source>
        <translation>سکان‌دار</translation>
    </message>
    <message>
        <source>Pearl Diver</source>
        <translation>صیاد مروارید</translation>
    </message>
    <message>
        <source>Harbour Pilot</source>
        <translation>راهنمای بندر</translation>
    </message>
    <message>
        <source>Storm Chaser</source>
        <translation>شکارچی توفان</translation>
    </message>
    <message>
        <source>Master Gunner</source>
        <translation>سرتوپچی</translation>
    </message>
    <message>
        <source>Wave Rider</source>
        <translation>موج‌سوار</translation>
    </message>
    <message>
        <source>Terror of the Reefs</source>
        <translation>کابوس صخره‌ها</translation>
    </message>
    <message>
        <source>First Voyage</source>
        <translation>اولین سفر</translation>
    </message>
    <message>
        <source>Brave but Seasick</source>
        <translation>شجاع ولی دریازده</translation>
    </message>
    <message>
        <source>Bathtub Captain</source>
        <translation>ناخدای وان حمام</translation>
    </message>
    <message>
        <source>Boot Fisher</source>
        <translation>صیاد دمپایی</translation>
    </message>
    <message>
        <source>Galley Cook</source>
        <translation>آشپز کشتی</translation>
    </message>
    <message>
        <source>Lucky Shot</source>
        <translation>تیر شانسی</translation>
    </message>
    <message>
        <source>Knot Wizard</source>
        <translation>استاد گره</translation>
    </message>
    <message>
        <source>Seagull Whisperer</source>
        <translation>هم‌صحبت مرغ‌های دریایی</translation>
    </message>
    <message>
        <source>Who Needs a Compass?</source>
        <translation>قطب‌نما؟ لازم ندارم!</translation>
    </message>
    <message>
        <source>Smells of Gunpowder</source>
        <translation>بوی باروت می‌دهد</translation>
    </message>
    <message>
        <source>Flag Bearer</source>
        <translation>پرچم‌دار</translation>
    </message>
    <message>
        <source>Never Misses Twice</source>
        <translation>تیرش دو بار خطا نمی‌رود</translation>
    </message>
    <message>
        <source>Ghost in the Fog</source>
        <translation>شبحی در مه</translation>
    </message>
    <message>
        <source>Submarine Hunter</source>
        <translation>شکارچی زیردریایی</translation>
    </message>
    <message>
        <source>Sharks Know Me</source>
        <translation>کوسه‌ها مرا می‌شناسند</translation>
    </message>
    <message>
        <source>The Sea in My Veins</source>
        <translation>دریا در رگ‌هایم</translation>
    </message>
    <message>
        <source>Friend of the Wind</source>
        <translation>رفیق باد</translation>
    </message>
    <message>
        <source>Iron Captain</source>
        <translation>ناخدای آهنین</translation>
    </message>
    <message>
        <source>Fleet Breaker</source>
        <translation>ناوگان‌شکن</translation>
    </message>
    <message>
        <source>Thunder at Sea</source>
        <translation>تندر دریا</translation>
    </message>
    <message>
        <source>Heir of Sindbad</source>
        <translation>وارث سندباد</translation>
    </message>
    <message>
        <source>Kraken Tamer</source>
        <translation>رام‌کننده‌ی هیولا</translation>
    </message>
    <message>
        <source>Commodore</source>
        <translation>دریادار</translation>
    </message>
    <message>
        <source>Lion of the Persian Gulf</source>
        <translation>شیر خلیج فارس</translation>
    </message>
    <message>
        <source>Admiral</source>
        <translation>دریاسالار</translation>
    </message>
    <message>
        <source>Sea Dragon</source>
        <translation>اژدهای دریا</translation>
    </message>
    <message>
        <source>Lord of Seven Islands</source>
        <translation>فرمانروای هفت جزیره</translation>
    </message>
    <message>
        <source>Bane of Admirals</source>
        <translation>بلای جان دریاسالارها</translation>
    </message>
    <message>
        <source>Simurgh of the Seas</source>
        <translation>سیمرغ دریاها</translation>
    </message>
    <message>
        <source>The Sea Salutes Me</source>
        <translation>دریا به من سلام می‌دهد</translation>
    </message>
    <message>
        <source>Legend of Korvane</source>
        <translation>افسانه‌ی کوروان</translation>
    </message>
</context>
<context>
    <name>TrophyBar</name>
    <message>
        <source>%1/%2</source>
        <translation>%1 از %2</translation>
    </message>
</context>
<context>
    <name>TurnSign</name>
    <message>
        <source>OPPONENT&apos;S TURN</source>
        <translation>نوبت حریف</translation>
    </message>
    <message>
        <source>TIME IS UP</source>
        <translation>وقت تمام شد</translation>
    </message>
    <message>
        <source>YOUR TURN</source>
        <translation>نوبت شما</translation>
    </message>
</context>
<context>
    <name>Victory</name>
    <message>
        <source>VICTORY</source>
        <translation>پیروزی</translation>
    </message>
    <message>
        <source>Your opponent has left the battle</source>
        <translation>حریف نبرد را ترک کرد</translation>
    </message>
</context>
<context>
    <name>WeaponInfo</name>
    <message>
        <source>Turns to load</source>
        <translation>نوبت لازم برای پر شدن</translation>
    </message>
    <message>
        <source>Ready from turn</source>
        <translation>آماده از نوبت</translation>
    </message>
    <message>
        <source>Comes with level</source>
        <translation>باز شدن در سطح</translation>
    </message>
</context>
<context>
    <name>Weapons</name>
    <message>
        <source>Trio</source>
        <translation>سه‌تیر</translation>
    </message>
    <message>
        <source>Bomb</source>
        <translation>بمب</translation>
    </message>
    <message>
        <source>Torpedo</source>
        <translation>اژدر</translation>
    </message>
    <message>
        <source>Scatter Gun</source>
        <translation>ساچمه‌پاش</translation>
    </message>
    <message>
        <source>Drone</source>
        <translation>پهپاد</translation>
    </message>
    <message>
        <source>Helicopter</source>
        <translation>هلی‌کوپتر</translation>
    </message>
    <message>
        <source>Rocket</source>
        <translation>موشک</translation>
    </message>
    <message>
        <source>Air Strike</source>
        <translation>حمله‌ی هوایی</translation>
    </message>
    <message>
        <source>Giant Rocket</source>
        <translation>ابرموشک</translation>
    </message>
</context>
<context>
    <name>WeaponsTab</name>
    <message numerus="yes">
        <source>Equip %n more weapon(s)</source>
        <translation>
            <numerusform>%n سلاح دیگر انتخاب کنید</numerusform>
        </translation>
    </message>
</context>
</TS>
