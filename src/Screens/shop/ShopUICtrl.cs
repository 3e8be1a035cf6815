using Game.App;
using Mvc.Interfaces;
using Screens.Home;

namespace Screens.Shop;

/// <summary>The stall on the home screen: its sections lie under each other, in a fixed order whatever view comes first.</summary>
public sealed partial class ShopUICtrl : MediatorCtrlBase
{
    private const string Diamonds = "ShopOneDiamond", Gold = "ShopOneGold";
    private const float Top = 70, Bottom = 250;

    /// <summary>Each with its test.</summary>
    private static readonly (string Key, Func<bool> IsOpen)[] sections = [("ShopOneDiamondBox", static () => true), (Diamonds, static () => LocalSave.Instance.IsShowCharge()), (Gold, static () => true)];

    [View] private ScrollRectBase mScrollRect = null!;

    private readonly Dictionary<string, ShopOneBase> mList = [];
    private string gotonamestr = "";

    public override void OnLanguageChange()
    {
        foreach (var section in mList.Values)
            section.OnLanguageChange();
    }

    public override void OnHandleNotification(INotification notification)
    {
        switch (notification.Name)
        {
            case NotifyConst.PUB_NETCONNECT_UPDATE:
                UpdateNet();
                break;
            case NotifyConst.MainUI.MainUI_GotoShop when notification.Body is string name:
                Goto(name);
                break;
            case NotifyConst.ShopUI.ShopUI_Update when bOpened:
                InitUI();
                break;
            case NotifyConst.Update_ChargedFlag_OnCall:
                mList.GetValueOrDefault(Diamonds)?.UpdateNet();
                break;
            case NotifyConst.Pay_Start_Charge_OnCall when notification.Body is int product:
                mList.GetValueOrDefault(Diamonds)?.AddFlyCurrency(product);
                break;
            case NotifyConst.On_ShopSalesUpdate_OnCall:
                InitUI();
                break;
        }
    }

    public void UpdateNet()
    {
        foreach (var section in mList.Values)
            section.UpdateNet();
    }

    /// <summary>Scrolls to a section; to one that is still to come, as soon as it is there.</summary>
    public bool Goto(string name)
    {
        gotonamestr = mList.ContainsKey(name) ? "" : name;
        if (!mList.TryGetValue(name, out var section) || mScrollRect.Content is not { } content)
            return false;
        var most = Math.Max(0, content.Rect.Height - ((RectTransform)mScrollRect.Transform).Rect.Height);
        content.AnchoredPosition = content.AnchoredPosition with { Y = Math.Clamp(-section.mRectTransform.AnchoredPosition.Y - Top, 0, most) };
        return true;
    }

    protected override void OnSetArgs(params object?[] args)
    {
        var inside = mScrollRect.SceneObject.GetComponent<MainUIScrollRectInsideCtrl>() ?? mScrollRect.SceneObject.AddComponent<MainUIScrollRectInsideCtrl>();
        inside.anotherScrollRect = args.FirstOrDefault() as ScrollRectBase;
    }

    protected override void OnInit()
    {
    }

    protected override void OnOpen()
    {
        InitUI();
        Goto(gotonamestr.Length > 0 ? gotonamestr : sections[0].Key);
    }

    protected override void OnClose()
    {
        foreach (var section in mList.Values)
            section.Deinit();
    }

    private void InitUI()
    {
        foreach (var (key, isOpen) in sections)
            if (mList.TryGetValue(key, out var section))
                section.SceneObject.SetActive(isOpen());
            else if (isOpen())
                Singletons.Get<Templates>().Load($"UIPanel/ShopUI/{key}", made => Add(key, made));
        Place();
    }

    private void Add(string key, SceneObject made)
    {
        if (mList.ContainsKey(key) || !SceneObject.Exists() || made.GetComponent<ShopOneBase>() is not { } section)
        {
            made.Destroy();
            return;
        }

        made.Transform.SetParent(mScrollRect.Content!, keepWorldPlace: false);
        mList[key] = section;
        Place();
        if (gotonamestr == key)
            Goto(key);
    }

    private void Place()
    {
        var height = Top;
        foreach (var section in sections.Select(section => mList.GetValueOrDefault(section.Key)).OfType<ShopOneBase>().Where(static section => section.SceneObject.ActiveSelf))
        {
            section.Init(-1);
            section.mRectTransform.AnchoredPosition = new(0, -height);
            height += section.mRectTransform.Rect.Height;
        }

        mScrollRect.Content!.SizeDelta = mScrollRect.Content.SizeDelta with { Y = height + Bottom };
    }
}
