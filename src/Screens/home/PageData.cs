using System.Numerics;
using Game.Battle;

namespace Screens.Home;

/// <summary>The pages of the home screen, from left to right. Their buttons in the bar have the same numbers.</summary>
public enum PAGE_TYPE
{
    TRIBE = 0,
    EQUIP = 1,
    /// <summary>The adventures.</summary>
    WORD = 2,
    PET = 3,
    SHOP = 4,
}

/// <summary>One page of the home screen with its button in the bar, which rises while the page is shown.</summary>
public sealed class PageData
{
    private const float RiseSeconds = 0.5f;

    private readonly RectTransform? image, text;
    private readonly SceneObject? button;
    private Sequence? rise;
    private bool isInit;

    public PageData(PAGE_TYPE page, SceneObject? slot, UIBase pageCtrl)
    {
        Page = page;
        PageCtrl = pageCtrl;
        pageCtrl.InitBefore();
        button = slot?.Find("child/child/Button");
        image = button?.Find("fg/Image")?.Transform as RectTransform;
        text = button?.Find("fg/Text")?.Transform as RectTransform;
    }

    public PAGE_TYPE Page { get; }

    public UIBase PageCtrl { get; }

    public RectTransform? Button => button?.Transform as RectTransform;

    public void Init()
    {
        if (isInit)
            return;
        isInit = true;
        PageCtrl.Init();
    }

    public void AddButtonClick(Action click) => button?.GetComponent<ButtonCtrl>()?.onClick = click;

    /// <summary>Opens the page, and moves the light of the bar behind its button.</summary>
    public void In(RectTransform? front)
    {
        Init();
        if (front.Exists() && button.Exists())
        {
            GameTools.SetParentNormal(front, button.Transform);
            front.SetAsFirstSibling();
            front.AnchoredPosition = new(0, -11);
            front.SceneObject.SetActive(true);
        }

        PageCtrl.Open();
        PageCtrl.OnLanguageChange();
    }

    public void Out() => PageCtrl.Close();

    public void PlayIn() => MoveIcon(height: 30, size: 115, textHeight: -20);

    public void PlayOut() => MoveIcon(height: 22, size: 92, textHeight: -25);

    private void MoveIcon(float height, float size, float textHeight)
    {
        if (image is null || text is null)
            return;
        rise?.Kill();
        var from = image.AnchoredPosition.Y;
        rise = Tweens.New().InRealTime()
            .Change(RiseSeconds, progress => image.AnchoredPosition = new(0, float.Lerp(from, height, progress)));
        image.SizeDelta = new Vector2(size);
        text.AnchoredPosition = new(0, textHeight);
    }
}
