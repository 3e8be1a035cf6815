namespace Screens.Equipment;

/// <summary>What screens ask and say before something changes.</summary>
public static class Questions
{
    private const int AnswerSeconds = 10;

    /// <param name="isLesson">The question belongs to the lesson at the forge, which ends with a yes.</param>
    public static void Ask(string question, Action? yes, Action? no = null, bool isLesson = false) =>
        WindowUI.Ask(new() { content = question, callback = yes, canelcallback = no, IsNeedGuide = isLesson });

    /// <summary>Asks before something that cannot be taken back. Without an answer it happens after a while.</summary>
    public static void Sure(string question, Action yes) =>
        WindowUI.Ask(new() { content = question, callback = yes, CountDownNum = AnswerSeconds });

    public static void Say(string words) => WindowUI.Ask(new() { content = words, isShowCanel = false });
}
