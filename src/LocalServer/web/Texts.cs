namespace LocalServer;

/// <summary>The texts that the web service sends: in Chinese to clients that are set to Chinese, and in English to all others.</summary>
internal static class Texts
{
    public static string Agreement(string lang) => Choose(lang,
        "This game runs on your own machine. Your progress is kept there, in one file. Nothing is sent anywhere, and nothing costs money.",
        "本游戏完全在您自己的电脑上运行。游戏进度只保存在本机的一个文件里，不会向任何地方发送数据，也不会产生任何费用。");

    public static string Notice(string lang) => Choose(lang,
        "Welcome to Mirel!\n\nYour hero shoots while he stands still. Run, stop, shoot, and run again before anything hits him.\n\n"
            + "Come back each morning: the village always has a little gift for you.",
        "欢迎来到 Mirel！\n\n英雄站定时会自动射击。跑动、停下、射击，在被打中之前再跑开。\n\n每天早上都回来看看：村子总会为你准备一份小礼物。");

    public static string ServerName(string lang) => Choose(lang, "Local", "本机");

    public static string News(string lang) => Choose(lang, "This is the first version. Everything in it is new!", "这是第一个版本，一切都是新的！");

    public static string NextNews(string lang) => Choose(lang, "More to come.", "敬请期待。");

    /// <summary>Chooses a text by the client's language. The three numbers stand for forms of Chinese.</summary>
    private static string Choose(string lang, string english, string chinese) => lang is "6" or "40" or "41" ? chinese : english;
}
