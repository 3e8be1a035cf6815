namespace Screens.Equipment;

/// <summary>Small windows in which screens ask the player something, or tell him something.</summary>
public static class Questions
{
    private const int AnswerSeconds = 10;

    /// <summary>Asks a question with yes and no.</summary>
    /// <param name="isLesson">Whether the question belongs to the lesson at the forge, which ends when the player says yes.</param>
    public static void Ask(string question, Action? onYes, Action? onNo = null, bool isLesson = false) =>
        WindowUI.Ask(new() { content = question, callback = onYes, canelcallback = onNo, IsNeedGuide = isLesson });

    /// <summary>Asks before something that cannot be undone. Without an answer, the question counts as answered with yes.</summary>
    public static void AskWithCountdown(string question, Action onYes) =>
        WindowUI.Ask(new() { content = question, callback = onYes, CountDownNum = AnswerSeconds });

    public static void ShowMessage(string message) => WindowUI.Ask(new() { content = message, isShowCanel = false });
}
