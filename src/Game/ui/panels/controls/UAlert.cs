using Engine.Ui;

namespace Com.Core.UI;

/// <summary>A message with a row of buttons. Any of them ends it.</summary>
public sealed class UAlert : UWin
{
    public const string OK = "确定", YES = "是", NO = "不是", CANCEL = "取消", CLOSE = "关闭";
    public const int WARNNING = 1, NOTICE = 2, QUESTION = 3;

    private readonly List<Button> buttons = [];
    private Label? noticeText;
    private Action? callback;

    /// <summary>What kind of message it is; all look the same.</summary>
    [ForScripts]
    public int Type { get; private set; }

    /// <param name="title">In the bar at the top.</param>
    /// <param name="content">The message.</param>
    /// <param name="button">What the buttons say; without a list there is one that says yes.</param>
    /// <param name="callback">Called before it closes.</param>
    /// <param name="type">The kind of message.</param>
    [ForScripts]
    public void Show(string title, string content, string[]? button, Action? callback, int type)
    {
        Type = type;
        this.callback = callback;
        SetTitle(title);
        titlePanel.ShowClose(false);
        if (noticeText is null)
            AddChild(noticeText = CreateUI<Label>(), SceneObject);
        noticeText.Text = content;
        foreach (var old in buttons)
            RemoveChild(old);
        buttons.Clear();
        AddButtons(button ?? [OK]);
    }

    /// <summary>The left edge of a button when some of one width share a row with equal gaps.</summary>
    public static float PosX(float W, float w, int i, int n) => i * w + (i + 1) * (W - n * w) / (n + 1);

    private void AddButtons(string[] labels)
    {
        for (var i = 0; i < labels.Length; i++)
        {
            var button = CreateUI<Button>(labels[i]);
            AddChild(button, SceneObject);
            var width = ((RectTransform)button.Transform).Size.X;
            SetPosition(button.SceneObject, new(PosX(Screen.X, width, i, labels.Length) - (Screen.X - width) / 2, -200));
            button.Click = () =>
            {
                callback?.Invoke();
                CloseWin();
            };
            buttons.Add(button);
        }
    }
}
