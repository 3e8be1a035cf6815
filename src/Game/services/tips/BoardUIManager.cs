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
    private Sequence? seq;

    /// <summary>Whether a text is running across the screen.</summary>
    public bool Isplay => board.Exists() && board.IsPlay;

    /// <summary>Shows a text a number of times, one after another. The text can be given by its id.</summary>
    public void Show(string text, int count) => ShowInternal(text, count, textColor);

    public void ShowInternal(string text, int count, Color color)
    {
        if (text.Length == 0 || IsUntranslated(text))
            return;
        waiting.Enqueue((text, count, color));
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
        var isOfServer = language.GetLanguageConf(text)?.GetInt("ID", 0) is >= FirstServerText and < FirstServerText + ServerTextCount;
        return isOfServer && !language.IshaveStrByID(text);
    }

    /// <summary>Shows the present text once more, or the next one. After the last text the board is hidden.</summary>
    private void PlayBoardTips()
    {
        seq?.Kill();
        timesLeft--;
        if (timesLeft > 0)
        {
            board!.Replay();
            return;
        }

        if (!waiting.TryDequeue(out var next))
        {
            seq = Tweens.After(1, () => board?.SceneObject.SetActive(false));
            return;
        }

        if (!board.Exists())
            board = Singletons.Get<Templates>().Make("Game/UI/BoardUIOne", TipsLayer.Get()).GetOrAddComponent<BoardUICtrl>();
        board.SceneObject.SetActive(true);
        shownText = next.Text;
        timesLeft = next.Count;
        board.Init(LanguageManager.Instance.GetLanguageText(shownText), next.Color, PlayBoardTips);
    }
}
