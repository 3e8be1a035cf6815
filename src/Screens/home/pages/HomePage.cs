using Game.Battle;

namespace Screens.Home;

/// <summary>
/// A page of the home screen. It loads its view, and passes on to the view's controller whatever the screen tells it. Until the view is
/// loaded, the page is empty.
/// </summary>
public abstract class HomePage(Transform parent, ScrollRectBase scroll, string name, string view) : UIBase(parent)
{
    /// <summary>For how long a page that the player has left can still be seen, until the next one has slid over it.</summary>
    public const float SlideSeconds = 0.6f;

    private SceneObject? viewParent;

    protected MediatorCtrlBase? ctrl { get; private set; }

    public override void OnLanguageChange()
    {
        ctrl?.OnFontChange();
        ctrl?.OnLanguageChange();
    }

    public override object? OnGetEvent(string eventName) => ctrl?.OnGetEvent(eventName);

    /// <summary>Moves the page aside, by so many units from its usual place.</summary>
    public void MoveAside(float distance)
    {
        if (mView?.Transform is RectTransform view)
            view.AnchoredPosition = view.AnchoredPosition with { X = distance };
    }

    /// <summary>Makes room for the view: as wide as the screen, and always as high as the home screen.</summary>
    protected override void OnInitBefore()
    {
        var room = new RectTransform { AnchorMin = new(0.5f, 0), AnchorMax = new(0.5f, 1), SizeDelta = new(UiScreen.Width, 0) };
        viewParent = new SceneObject(name, room, mParent.SceneObject);
    }

    protected override void OnInit() => Singletons.Get<Templates>().TryLoad("UIPanel/MainUI/" + view, OnLoaded);

    protected override void OnDeInit() => viewParent?.Destroy();

    protected override void OnOpen() => ctrl?.Open();

    protected override void OnClose() => ctrl?.Close();

    protected override void OnHandleNotification(INotification notification) => ctrl?.OnHandleNotification(notification);

    /// <summary>Called when the view has been loaded.</summary>
    protected virtual void OnReady()
    {
    }

    private void OnLoaded(SceneObject? viewObject)
    {
        if (viewObject is null || !viewParent.Exists())
        {
            viewObject?.Destroy();
            return;
        }

        mView = viewObject;
        GameTools.SetParentNormal(viewObject, viewParent);
        ctrl = viewObject.GetComponentInChildren<MediatorCtrlBase>(alsoInactive: true);
        ctrl?.SetArgs(scroll);
        ctrl?.Init();
        OnReady();
    }
}

/// <summary>
/// The page of the tribe. The home screen opens it first, usually before its view is loaded. In that case it opens as soon as it is.
/// </summary>
public sealed class MainUIPageTribe(Transform parent, ScrollRectBase scroll)
    : HomePage(parent, scroll, nameof(PAGE_TYPE.TRIBE) + "_tribe", "Tribe/TribePanel")
{
    private bool isOpened;

    protected override void OnOpen()
    {
        isOpened |= ctrl is not null;
        base.OnOpen();
    }

    protected override void OnReady()
    {
        if (isOpened || Save.MainUICurrPage != (int)PAGE_TYPE.TRIBE)
            return;
        OnOpen();
        OnLanguageChange();
    }
}

public sealed class MainUIPageChar(Transform parent, ScrollRectBase scroll)
    : HomePage(parent, scroll, nameof(PAGE_TYPE.EQUIP) + "_char", "Char");

public sealed class MainUIPageBattle(Transform parent, ScrollRectBase scroll)
    : HomePage(parent, scroll, nameof(PAGE_TYPE.WORD) + "_battle", "Battle/battle");

public sealed class MainUIPagePet(Transform parent, ScrollRectBase scroll)
    : HomePage(parent, scroll, nameof(PAGE_TYPE.PET) + "_baby", "OnPetPanel");

/// <summary>The inside of a building, shown over the map of the tribe. It opens as soon as its view is loaded.</summary>
public abstract class HousePage(Transform parent, ScrollRectBase scroll, string name, string view) : HomePage(parent, scroll, name, view)
{
    protected override void OnReady()
    {
        OnOpen();
        OnLanguageChange();
    }
}

/// <summary>The pen with all its pets.</summary>
public sealed class MainUIPage5(Transform parent, ScrollRectBase scroll) : HousePage(parent, scroll, "PenPage", "baby/baby");

/// <summary>The hunting ground, where the hunters are at work.</summary>
public sealed class MainUIPageOnLine(Transform parent, ScrollRectBase scroll) : HousePage(parent, scroll, "HuntPage", "OnLine/OnLinePanel");

public sealed class MainUIPageShop(Transform parent, ScrollRectBase scroll)
    : HomePage(parent, scroll, nameof(PAGE_TYPE.SHOP) + "_shop", "Shop")
{
    public override object? OnGetEvent(string eventName) => null;
}
