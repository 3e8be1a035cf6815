using System.Numerics;
using Game.App;

namespace Screens.Home;

/// <summary>The bar at the bottom of the home screen, with a button for each page. The button of a locked page is locked, too.</summary>
public sealed partial class MainDownCtrl : Component
{
    public const int PageCount = 5;

    private const int UnlockEffect = 10008069;

    private static readonly string[] captions = ["部落", "角色", "冒险", "宠物", "商城"];

    /// <summary>Turns the pages of the bar itself, which it only has if there are more buttons than fit.</summary>
    [View(Optional = true)] private UIPageScroll? uiPageScroll;

    private readonly SceneObject?[] lockImages = new SceneObject?[PageCount], pageImages = new SceneObject?[PageCount];
    private readonly ButtonCtrl?[] buttons = new ButtonCtrl?[PageCount];
    private readonly Label?[] texts = new Label?[PageCount];
    private readonly RedNodeCtrl?[] badges = new RedNodeCtrl?[PageCount];

    /// <summary>Whether each page is locked. The scroll view uses the same list, so that nobody can swipe to a locked page.</summary>
    private readonly bool[] locks = new bool[PageCount];

    private readonly EffectLoader unlockLight = new();
    private ScrollRectBase? scrollRect;
    private bool isInit;

    /// <summary>A large button above the bar that leads to the adventures.</summary>
    public ButtonCtrl? AdventureButton => SceneObject.Find("FirstWay")?.GetComponent<ButtonCtrl>();

    public void SetScrollRect(ScrollRectBase scroll) => scrollRect = scroll;

    /// <summary>Shows a page of the bar itself.</summary>
    public void SetPage(int page) => uiPageScroll?.CurrentPage = page;

    /// <summary>Updates all locks, and the badges for what has come with time.</summary>
    public void UpdateUI()
    {
        for (var i = 0; i < PageCount; i++)
        {
            if (i == (int)PAGE_TYPE.EQUIP)
                Notice.Send(NotifyConst.MainUI.MainUI_EquipRedCountUpdate);
            UpdateLock(i, IsPageLocked(i));
        }

        scrollRect?.DragDisableForce = false;
        scrollRect?.SetLocks(locks);
        UpdateTimeBox();
    }

    public void UpdateLock(int index)
    {
        UpdateLock(index, IsPageLocked(index));
        scrollRect?.SetLocks(locks);
    }

    /// <summary>Locks or unlocks a button. The buttons of the tribe and of the adventures are always unlocked.</summary>
    public void UpdateLock(int index, bool isLocked)
    {
        Init();
        if (index is (int)PAGE_TYPE.TRIBE or (int)PAGE_TYPE.WORD)
            return;
        locks[index] = isLocked;
        lockImages[index]?.SetActive(isLocked);
        pageImages[index]?.SetActive(!isLocked);
        texts[index]?.SceneObject.SetActive(!isLocked);
    }

    public bool GetLock(int index) => locks[index];

    /// <summary>Whether the page of the pets is still locked, because they have no house yet.</summary>
    public bool GetPetUnLock() => Save.GetBuildData(Building.PetHouse).Level < 1;

    [ForScripts]
    public bool GetOnLineUnlock() => Save.GetBuildData(Building.HuntingGround).Level < 1;

    public void SetRedNodeType(int index, RedNodeType type)
    {
        Init();
        badges[index]?.SetType(type);
    }

    /// <summary>Sets the number on the badge of a button. A locked button has no badge.</summary>
    public void SetRedCount(int index, int count)
    {
        Init();
        badges[index]?.Value = locks[index] ? 0 : count;
    }

    internal RedNodeCtrl? BadgeOf(PAGE_TYPE page) => badges[(int)page];

    /// <summary>The position of a button; the origin for the buttons of the tribe and of the adventures.</summary>
    public Vector3 GetButtonPos(int index) => buttons[index]?.Transform.Position ?? default;

    public void PlayUnLockEffect(int index) => unlockLight.PlayUIEffect(UnlockEffect, buttons[index]?.Transform);

    public void ShowAdventureButton(bool isShown) => SceneObject.Find("FirstWay")?.GetComponent<TribePageButton>()?.Show(isShown);

    /// <summary>Lets the button to the adventures move up and down, or keeps it still.</summary>
    public void LetAdventureBeckon(bool isBeckoning) => AdventureButton?.SceneObject.GetComponentInChildren<MotionPlayer>()?.Enabled = isBeckoning;

    public void OnLanguageChange()
    {
        for (var i = 0; i < PageCount; i++)
            texts[i]?.Text = Text(captions[i]);
    }

    protected override void Awake() => Init();

    protected override void OnDestroy() => ticks?.Kill();

    private bool IsPageLocked(int index) => index == (int)PAGE_TYPE.PET && GetPetUnLock();

    private void Init()
    {
        if (isInit)
            return;
        isInit = true;
        for (var i = 0; i < PageCount; i++)
        {
            var button = SceneObject.Find($"Scroll View/Viewport/Content/Button_{i}/child/child/Button");
            texts[i] = button?.Find("fg/Text")?.GetComponent<Label>();
            badges[i] = button?.Find("fg/RedNode")?.GetComponent<RedNodeCtrl>();
            locks[i] = i is not ((int)PAGE_TYPE.TRIBE or (int)PAGE_TYPE.WORD);
            if (locks[i])
            {
                lockImages[i] = button?.Find("fg/Lock");
                pageImages[i] = button?.Find("fg/Image");
                buttons[i] = button?.GetComponent<ButtonCtrl>();
            }
        }

        badges[(int)PAGE_TYPE.SHOP]?.SetType(RedNodeType.eRedCount);
        MainBottomUICtrl.RaiseAboveSystemBar((RectTransform)Transform, SceneObject.Find("Bottom")?.Transform as RectTransform);
    }
}
