namespace Screens.Equipment;

/// <summary>What screens ask and say before something changes.</summary>
public static class Questions
{
    private const int Layer = 240, AnswerTime = 10;

    /// <param name="isLesson">It belongs to the lesson at the forge, which ends with a yes.</param>
    public static void Ask(string question, Action? yes, Action? no = null, int layer = Layer, bool isLesson = false) =>
        WindowUI.Ask(new() { content = question, callback = yes, canelcallback = no, LayerNum = layer, IsNeedGuide = isLesson });

    /// <summary>Asks before something that cannot be taken back. Without an answer it happens after a while.</summary>
    public static void Sure(string question, Action yes) => WindowUI.Ask(new() { content = question, callback = yes, LayerNum = Layer, CountDownNum = AnswerTime });

    public static void Say(string words, int layer = Layer) => WindowUI.Ask(new() { content = words, isShowCanel = false, LayerNum = layer });
}
