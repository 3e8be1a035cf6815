using Engine;

namespace Game.Services;

/// <summary>News of the server that run across the top of the screen, each as often as it asks for.</summary>
public sealed class BoardUIManager : CInstance<BoardUIManager>
{
    /// <summary>Texts of the server have numbers from here on, and not all of them exist in every language.</summary>
    private const int FirstText = 300000;
    private const int TextCount = 1000;

    private readonly Queue<string> waiting = [];
    private BoardUICtrl? mBoardOne;
    private Sequence? seq;

    /// <summary>Shows a text, or the text of an id, so many times.</summary>
    public void Show(string text, int count)
    {
        var language = LanguageManager.Instance;
        if (text.Length == 0 || language.GetLanguageConf(text)?.GetInt("ID", 0) is >= FirstText and < FirstText + TextCount && !language.IshaveStrByID(text))
            return;
        for (var i = 0; i < count; i++)
            waiting.Enqueue(text);
        if (mBoardOne is not { IsPlay: true })
            PlayBoardTips();
    }

    private void PlayBoardTips()
    {
        seq?.Kill();
        if (!waiting.TryDequeue(out var text))
        {
            seq = Tweens.After(1, () => mBoardOne?.SceneObject.SetActive(false));
            return;
        }

        if (!mBoardOne.Exists())
            mBoardOne = Singletons.Get<Templates>().Make("Game/UI/BoardUIOne", TipsLayer.Get()).GetOrAddComponent<BoardUICtrl>();
        mBoardOne.SceneObject.SetActive(true);
        mBoardOne.Init(LanguageManager.Instance.GetLanguageText(text), PlayBoardTips);
    }
}
