namespace Game.Services;

/// <summary>News of the server that run across the top of the screen, each as often as it asks for.</summary>
public sealed class BoardUIManager : CInstance<BoardUIManager>
{
    /// <summary>Texts of the server have the ids from here on. Some languages lack some of them.</summary>
    private const int FirstServerText = 300000;
    private const int ServerTextCount = 1000;

    /// <summary>The dark brown of the game's paper.</summary>
    private static readonly Color textColor = new(77 / 255f, 56 / 255f, 50 / 255f);

    private readonly Queue<(string Text, int Count, Color Color)> waiting = [];
    private string shownText = "";
    private int timesLeft;
    private BoardUICtrl? board;
    private Sequence? hiding;

    /// <summary>Whether a text is running across the screen.</summary>
    public bool Isplay => board.Exists() && board.IsPlay;

    /// <summary>Shows a text a number of times, one after another. The text can be given by its id.</summary>
    public void Show(string text, int times) => ShowInternal(text, times, textColor);

    public void ShowInternal(string text, int times, Color color)
    {
        if (text.Length == 0 || IsUntranslated(text))
            return;
        waiting.Enqueue((text, times, color));
        if (!Isplay)
            PlayBoardTips();
    }

    /// <summary>Shows the running text in the language that the player has just chosen.</summary>
    public void ChangLanguage()
    {
        if (Isplay)
            board!.Text1.Text = LanguageManager.Instance.GetLanguageText(shownText);
    }

    /// <summary>Whether a text is one of the server's that the current language lacks.</summary>
    private static bool IsUntranslated(string text)
    {
        var language = LanguageManager.Instance;
        var isServerText = language.GetLanguageConf(text)?.GetInt("ID", 0) is >= FirstServerText and < FirstServerText + ServerTextCount;
        return isServerText && !language.IshaveStrByID(text);
    }

    /// <summary>Shows the present text once more, or the next one. After the last text the board is hidden.</summary>
    private void PlayBoardTips()
    {
        hiding?.Kill();
        timesLeft--;
        if (timesLeft > 0)
        {
            board!.Replay();
            return;
        }

        if (!waiting.TryDequeue(out var nextText))
        {
            hiding = Tweens.After(1, () => board?.SceneObject.SetActive(false));
            return;
        }

        if (!board.Exists())
            board = Singletons.Get<Templates>().Make("Game/UI/BoardUIOne", TipsLayer.Get()).GetOrAddComponent<BoardUICtrl>();
        board.SceneObject.SetActive(true);
        shownText = nextText.Text;
        timesLeft = nextText.Count;
        board.Init(LanguageManager.Instance.GetLanguageText(shownText), nextText.Color, PlayBoardTips);
    }
}
