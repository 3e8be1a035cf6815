using Engine.Ui;
using Game.Save;
using Game.Services;

namespace Game.Ui;

/// <summary>
/// The square cell of an item: its picture, stage, stars and sockets, and marks that tell what the player can do with it.
/// </summary>
public sealed partial class EquipOneCtrl : Component
{
    /// <summary>The parts of the cell that are only shown for equipment, and for all other things.</summary>
    private const int EquipmentPart = 0, CommonPart = 1;

    [View] private List<SceneObject> typeparent = null!;
    [View] private Label Text_Count = null!, StepLevelText = null!, StarLevelText = null!, HourText = null!;
    [View(Optional = true)] private Label? Text_ID;
    [View] private ButtonCtrl mButton = null!;
    [View(Optional = true)] private Image? Image_BG, Image_Type;
    [View] private Image Image_Icon = null!, LockImg = null!, ElderImg = null!;
    [View] private SceneObject mCanvasGroup = null!, levelparent = null!, wearparent = null!,
        upparent = null!, GemParentTran = null!, GemCopyItem = null!, HourParent = null!;
    [View] private RedNodeCtrl mRedCtrl = null!;

    private readonly List<SceneObject> sockets = [];
    private readonly EffectLoader elderEffect = new(), gemEffect = new();
    private int bgQuality = -1, iconID = -1;

    public LocalSave.EquipOne? equipdata { get; private set; }

    /// <summary>Called when the cell is pressed. Without it the cell does not react.</summary>
    public Action<EquipOneCtrl>? OnClickEvent
    {
        get;
        set
        {
            field = value;
            SetButtonEnable(value is not null);
        }
    }

    public void Init(LocalSave.EquipOne equip)
    {
        equipdata = equip;
        Init();
    }

    public void Init()
    {
        if (equipdata is not { } equip)
            return;
        mButton.onClick = () => OnClickEvent?.Invoke(this);
        miss_all_type();
        SetBGShow(true);
        equip.GetTypeIcon(Image_Type, sprite => Image_Type?.Enabled = sprite is not null);
        GemCopyItem.SetActive(false);
        foreach (var gem in sockets)
            gem.Destroy();
        sockets.Clear();
        ShowNumber(StarLevelText, 0);
        HourParent.SetActive(false);
        ShowKind(equip);
        ShowNumber(StepLevelText, equip.data?.StepLevel ?? 0);
        SetButtonEnable(OnClickEvent is not null);
        SetBGQuality(equip.Quality);
        set_icon(equip.IdBase);
        Text_ID?.Text = $"ID: {equip.RowID}";
        LockImg.SceneObject.SetActive(equip is { PropType: (int)EquipType.eEquip, DItemData: { } item }
            && item.IsValid() && item.Locker.IsLock(lockIndex: 1));
        SetElderImgShow(true);
        PlayElderEffect(isShow: false);
    }

    public void ShowLevel(bool value) => levelparent.SetActive(value);

    public void SetCountShow(bool value) => Text_Count.SceneObject.SetActive(value);

    public void SetBGShow(bool value) => Image_BG?.SceneObject.SetActive(value);

    public void SetButtonEnable(bool value) => mButton.Interactable = value;

    public void type_show(int index, bool value) => typeparent[index].SetActive(value);

    public void miss_all_type() => typeparent.ForEach(static type => type.SetActive(false));

    public void SetBGQuality(int quality)
    {
        if (bgQuality == quality)
            return;
        bgQuality = quality;
        SpriteManager.GetCharUI($"CharUI_Quality{quality}", Image_BG);
    }

    public void set_icon(int icon)
    {
        if (Image_Icon.Sprite is not null && iconID == icon)
            return;
        iconID = icon;
        equipdata?.GetIcon(Image_Icon);
    }

    /// <summary>The group by which screens fade the whole cell.</summary>
    public CanvasGroup GetCanvasGroup() => mCanvasGroup.GetOrAddComponent<CanvasGroup>();

    private void ShowKind(LocalSave.EquipOne equip)
    {
        switch ((EquipType)equip.PropType)
        {
            case EquipType.eEquip:
                ShowLevel(true);
                SetCountShow(false);
                type_show(EquipmentPart, true);
                ShowSockets(equip);
                ShowNumber(StarLevelText, equip.DItemData?.Star ?? 0);
                break;
            case EquipType.eFashion:
                if (equip.Count >= 2)
                    ShowCount(equip.Count);
                break;
            case EquipType.eZhanShi:
                ShowLevel(false);
                type_show(CommonPart, true);
                SetCountShow(false);
                break;
            case > EquipType.eEquip and <= EquipType.eWardrobe:
                ShowLevel(false);
                ShowCount(equip.Count);
                HourParent.SetActive(equip.PropType == (int)EquipType.eBuildGains);
                if (HourParent.ActiveSelf)
                    HourText.Text = LanguageManager.Instance.GetLanguageByTID($"装备时间{equip.EquipID}");
                break;
            default:
                SdkManager.CrashReport(nameof(EquipOneCtrl), $"Init Equip[{equip.EquipID}]  PropType[{equip.PropType}] is not achieve! ");
                break;
        }
    }

    private void ShowCount(int count)
    {
        type_show(CommonPart, true);
        SetCountShow(true);
        Text_Count.Text = $"x{count}";
    }

    private void ShowSockets(LocalSave.EquipOne equip)
    {
        for (var i = 0; i < equip.OpenSoltNum; i++)
        {
            var socket = GemCopyItem.Copy(GemParentTran);
            socket.SetActive(true);
            sockets.Add(socket);
            var isColoured = Gem_gemModel.TakesColoured(i, equip.data?.StepLevel ?? 0);
            socket.Find("bg1")?.SetActive(!isColoured);
            socket.Find("bg2")?.SetActive(isColoured);
            if (socket.Find("Icon")?.GetComponent<Image>() is not { } icon)
                continue;
            var gemID = equip.GemList?[i] ?? 0;
            var isEmpty = gemID is 0 or uint.MaxValue;
            icon.SceneObject.SetActive(!isEmpty);
            if (isEmpty)
                continue;
            if (LocalModelManager.Instance.Equip_equip.GetBeanById((int)gemID) is { } row)
                SpriteManager.GetEquip(row.EquipIcon, icon);
            else
                PlayColorGemEffect(socket.Transform, isShow: false);
        }
    }

    /// <summary>Shows a number in its frame. The frame is hidden for 0.</summary>
    private static void ShowNumber(Label text, int number)
    {
        text.Transform.Parent!.SceneObject.SetActive(number > 0);
        text.Text = number.ToString();
    }
}
