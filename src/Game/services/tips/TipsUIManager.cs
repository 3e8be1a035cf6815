using Game.Save;

namespace Game.Services;

/// <summary>Short messages that rise over every screen. They begin a little apart, and each pushes those before it up.</summary>
public sealed class TipsUIManager : CInstance<TipsUIManager>
{
    private const float Apart = 0.12f;
    private const float UsualTime = 1.6f;

    /// <summary>What opens a window may say something about it at the same time.</summary>
    private const float AtOnce = 0.2f;

    private readonly Queue<string> waiting = [];
    private readonly RisingTips<TipsUICtrl> tips;

    public TipsUIManager() => tips = new("Game/UI/TipsUIOne", step: 32, Apart, Sounds.Tip, Next);

    public void Show(string text) => ShowTime(text, UsualTime);

    /// <summary>Shows a text for that many seconds; one that has to wait for others is shown as long as usual.</summary>
    public void ShowTime(string text, float seconds)
    {
        if (tips.IsBusy)
            waiting.Enqueue(text);
        else
            Start(text, Color.White, seconds);
    }

    /// <summary>Shows a text of the game, unless the player is reading it already.</summary>
    public void ShowByTID(string tid)
    {
        var text = LanguageManager.Instance.GetLanguageByTID(tid);
        if (!waiting.Contains(text) && !tips.IsShown(tip => tip.Text1.Text == text))
            Show(text);
    }

    /// <summary>Shows at once what is missing or wrong.</summary>
    public void Show(ETips tip, params ReadOnlySpan<object?> args) => Show(tip, Color.White, args);

    public void Show(ETips tip, Color color, params ReadOnlySpan<object?> args) =>
        Start(LanguageManager.Instance.GetLanguageByTID(tip.ToString(), args), color, UsualTime);

    /// <summary>Shows what a refusal of the server means; the type tells which currency is short.</summary>
    [ForScripts]
    public void ShowCode(ushort code, int type)
    {
        ETips? tip = code switch
        {
            1 => type == 1 ? ETips.Tips_MailAlreadyGot : ETips.Tips_NetError,
            8 => type switch
            {
                1 => ETips.Tips_GoldNotEnough,
                2 => ETips.Tips_DiamondNotEnough,
                3 => ETips.Tips_KeyNotEnough,
                _ => null,
            },
            _ => Enum.IsDefined((ETips)code) ? (ETips)code : ETips.Tips_NetError,
        };
        if (tip is { } shownTip)
            Show(shownTip);
    }

    /// <summary>Shows at once what a potion does, in the colour of its quality.</summary>
    public void ShowPotion(int potion, int quality) =>
        Start(LanguageManager.Instance.GetLanguageByTID("药水效果描述" + potion), LocalSave.QualityColors(quality), UsualTime);

    /// <summary>Shows a text for a second that stands still, so high above the middle of the screen.</summary>
    [ForScripts]
    public void Show(string text, float y) => tips.Free().InitNotAni(text, y);

    /// <summary>A window opens that says the same, and better.</summary>
    public void Clear()
    {
        waiting.Clear();
        tips.Hide();
    }

    /// <summary>A window opens over the page of which the older messages speak.</summary>
    public void ClearOld() => tips.Hide(GameTime.Real - AtOnce);

    private void Start(string text, Color color, float seconds) => tips.Begin().Init(text, color, seconds);

    private void Next()
    {
        if (waiting.TryDequeue(out var text))
            Start(text, Color.White, UsualTime);
    }
}
