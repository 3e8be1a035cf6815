using Engine.Ui;

namespace Com.Core.UI;

/// <summary>A message with a row of buttons. Each of them closes it.</summary>
public sealed class UAlert : UWin
{
    public const string OK = "确定", YES = "是", NO = "不是", CANCEL = "取消", CLOSE = "关闭";
    public const int WARNNING = 1, NOTICE = 2, QUESTION = 3;

    /// <summary>How much room there is for the message.</summary>
    private const int TextWidth = 600, TextHeight = 300, MaxLines = 8;

    private readonly List<Button> buttons = [];
    private Label? noticeText;
    private Action? callback;

    /// <summary>The kind of message. All kinds look the same.</summary>
    [ForScripts]
    public int Type { get; private set; }

    /// <param name="title">The text in the bar at the top.</param>
    /// <param name="content">The message.</param>
    /// <param name="button">The texts of the buttons. Null stands for a single button that says "OK".</param>
    /// <param name="callback">Called before the window closes.</param>
    /// <param name="type">The kind of message.</param>
    [ForScripts]
    public void Show(string title, string content, string[]? button, Action? callback, int type)
    {
        Type = type;
        this.callback = callback;
        SetTitle(title);
        titlePanel.ShowClose(false);
        noticeText ??= AddNotice();
        noticeText.Text = content;
        foreach (var oldButton in buttons)
            RemoveChild(oldButton);
        buttons.Clear();
        AddButtons(button ?? [OK]);
    }

    /// <summary>The left edge of a button in a row of buttons with equal gaps.</summary>
    public static float PosX(float rowWidth, float width, int index, int count) =>
        index * width + (index + 1) * (rowWidth - count * width) / (count + 1);

    private Label AddNotice()
    {
        var text = CreateUI<Label>();
        AddChild(text, SceneObject);
        SetSizeDelta(text.SceneObject, TextWidth, TextHeight);
        text.Color = TextColor;
        text.MaxLines = MaxLines;
        return text;
    }

    private void AddButtons(string[] labels)
    {
        for (var i = 0; i < labels.Length; i++)
        {
            var button = CreateUI<Button>(labels[i]);
            AddChild(button, SceneObject);
            var buttonWidth = ((RectTransform)button.Transform).Size.X;
            // A position counts from the middle of the window to the middle of the button.
            var leftEdge = PosX(ScreenSize.X, buttonWidth, i, labels.Length);
            SetPosition(button.SceneObject, new(leftEdge - (ScreenSize.X - buttonWidth) / 2, -200));
            button.Click = () =>
            {
                callback?.Invoke();
                CloseWin();
            };
            buttons.Add(button);
        }
    }
}
