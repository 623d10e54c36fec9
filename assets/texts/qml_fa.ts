<?xml version="1.0" encoding="utf-8"?>
<!DOCTYPE TS>
<TS version="2.1" language="fa" sourcelanguage="en">
<context>
    <name>Defeat</name>
    <message>
        <source>DEFEAT</source>
        <translation>شکست</translation>
    </message>
    <message>
        <source>The sea gives every captain a second chance</source>
        <translation>دریا به هر ناخدا فرصتی دوباره می‌دهد</translation>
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
        <source>Drag a ship to move it. Tap it to turn it</source>
        <translation>کشتی را بکشید تا جابه‌جا شود؛ با یک ضربه می‌چرخد</translation>
    </message>
    <message>
        <source>Another ship lies there</source>
        <translation>کشتی دیگری آنجاست</translation>
    </message>
    <message>
        <source>The whole ship has to be on the sea</source>
        <translation>همه‌ی کشتی باید روی دریا باشد</translation>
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
        <translation>دوباره</translation>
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
    <name>MainMenu</name>
    <message>
        <source>PLAY</source>
        <translation>بازی</translation>
    </message>
    <message>
        <source>Your saved game could not be read, so you start anew. The old one is kept.</source>
        <translation>بازی ذخیره‌شده خوانده نشد و از نو شروع می‌کنید. نسخه‌ی قبلی نگه داشته شده است.</translation>
    </message>
</context>
<context>
    <name>MatchBoard</name>
    <message>
        <source>YOUR TURN</source>
        <translation>نوبت شما</translation>
    </message>
    <message>
        <source>FIRE</source>
        <translation>آتش</translation>
    </message>
    <message>
        <source>OPPONENT'S TURN</source>
        <translation>نوبت حریف</translation>
    </message>
    <message>
        <source>GIVE UP?</source>
        <translation>تسلیم می‌شوید؟</translation>
    </message>
    <message>
        <source>The match counts as lost.</source>
        <translation>این نبرد باخت حساب می‌شود.</translation>
    </message>
    <message>
        <source>FIGHT ON</source>
        <translation>ادامه</translation>
    </message>
    <message>
        <source>GIVE UP</source>
        <translation>تسلیم</translation>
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
</context>
<context>
    <name>Names</name>
    <message>
        <source>Guest</source>
        <translation>کاربر مهمان</translation>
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
        <translation>غایب · %1</translation>
    </message>
</context>
<context>
    <name>ProfilePlate</name>
    <message>
        <source>%1 of %2 won</source>
        <translation>%1 برد از %2 نبرد</translation>
    </message>
    <message>
        <source>First voyage</source>
        <translation>اولین سفر</translation>
    </message>
</context>
<context>
    <name>ResultKeys</name>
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
        <source>Back to your battle…</source>
        <translation>در حال بازگشت به نبرد…</translation>
    </message>
    <message>
        <source>Match Has Finished!</source>
        <translation>بازی تموم شده!</translation>
    </message>
    <message>
        <source>Reconnect Time Has Finished!</source>
        <translation>وقت اتصال مجدد تمام شده است!</translation>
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
        <source>Your opponent did not come. Try again!</source>
        <translation>حریف نیامد. دوباره امتحان کنید!</translation>
    </message>
    <message>
        <source>OK</source>
        <translation>باشه</translation>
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
</context>
<context>
    <name>Settings</name>
    <message>
        <source>SETTINGS</source>
        <translation>تنظیمات</translation>
    </message>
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
</context>
<context>
    <name>Theme</name>
    <message>
        <source>ICE ISLAND</source>
        <translation>جزیره‌ی یخ</translation>
    </message>
    <message>
        <source>RUNE ISLAND</source>
        <translation>جزیره‌ی طلسم</translation>
    </message>
    <message>
        <source>SAKURA ISLAND</source>
        <translation>جزیره‌ی ساکورا</translation>
    </message>
    <message>
        <source>SUPER ISLAND</source>
        <translation>جزیره‌ی طلایی</translation>
    </message>
    <message>
        <source>TROPICAL ISLAND</source>
        <translation>جزیره‌ی استوایی</translation>
    </message>
    <message>
        <source>VOLCANO</source>
        <translation>آتشفشان</translation>
    </message>
    <message>
        <source>WATERFALL</source>
        <translation>آبشار</translation>
    </message>
</context>
<context>
    <name>Titles</name>
    <message>
        <source>New Recruit</source>
        <translation>تازه‌کار</translation>
    </message>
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
</TS>
