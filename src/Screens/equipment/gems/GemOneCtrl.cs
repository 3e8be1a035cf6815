using ClientLogic.GameCommon;
using OpenType = Game.Ui.GemUIModuleProxy.OpenType;

namespace Screens.Equipment;

/// <summary>A gem of the player, to be set into a socket or combined with others.</summary>
public sealed partial class GemOneCtrl : Component
{
    private const float Usual = 140, Room = 20;

    [View] private Image BgImg = null!, gem_Icon = null!, Quality = null!;
    [View] private Label Num_Text = null!, Text_Name = null!, Text_Attr = null!, Button_Text = null!;
    [View] private ButtonCtrl Com_Button = null!;

    private LocalSave.EquipOne? gemdata, parent;
    private int index;
    private OpenType openType;
    private ItemCompound? comValue;
    private float height; // of the cell with a usual text

    /// <summary>How much longer than usual the cell of a text is.</summary>
    public static float Extra(float textHeight) => textHeight > Usual ? textHeight - Usual + Room : 0;

    public static string Describe(LocalSave.EquipOne gem, OpenType type, int position) => gem.data is { } row && GemTexts.IsBright(row)
        ? GemTexts.OfBright(row)
        : string.Join('\n',
            type == OpenType.eNormal
                ? Tables.Gem_gem.GetGemAttributes(gem.EquipID, position, true)
                : Tables.Gem_gem.GetGemAttributes2(gem.EquipID));

    public void Init(int index, LocalSave.EquipOne gemdata, LocalSave.EquipOne? equipData, OpenType openType, int gemPos)
    {
        this.index = index;
        this.gemdata = gemdata;
        parent = equipData;
        this.openType = openType;
        var combines = openType == OpenType.eCompose;
        comValue = combines ? Tables.ItemCompound.GetValueByMatID(gemdata.EquipID) : null;
        Text_Name.Text = gemdata.NameString;
        gemdata.GetIcon(gem_Icon);
        SpriteManager.GetCharUI($"CharUI_Quality{gemdata.Quality}", Quality);
        Num_Text.SceneObject.SetActive(combines);
        Num_Text.Text = $"x{gemdata.Count}";
        Button_Text.Text = Text(combines ? "合成" : "镶嵌");
        Com_Button.SetEnable(!combines || comValue is { MaterialNum: > 0 and var needed } && gemdata.Count >= needed);
        Text_Attr.Text = Describe(gemdata, openType, gemPos) is { Length: > 0 } text ? text : Text("可镶嵌宝石");
        Text_Attr.Rect.Size = Text_Attr.Rect.Size with { Y = MathF.Max(Usual, Text_Attr.PreferredHeight) };
        BgImg.Rect.Size = BgImg.Rect.Size with { Y = height + Extra(Text_Attr.PreferredHeight) };
    }

    protected override void Awake()
    {
        height = BgImg.Rect.Size.Y;
        Com_Button.onClick = () =>
        {
            if (openType == OpenType.eCompose ? Combine() : Set())
                WindowUI.CloseWindow(WindowID.WindowID_GemPanel);
        };
    }

    private bool Combine()
    {
        if (comValue is null)
            return false;
        Save.base_lg.Item_ItemCompound(comValue.MainItemID, long.MaxValue, long.MaxValue, long.MaxValue);
        return true;
    }

    private bool Set()
    {
        if (parent?.DItemData?.Place() is not var (box, slot) || slot < 0 || gemdata is not { } gem
            || Save.mEquip.equipbag_box.GetPosNum(gem.ItemGUID) is not (>= 0 and var gemSlot))
            return false;
        Save.base_lg.Item_ItemSlotInset(box, slot, index, (int)ITEM_BOX_TYPE.IB_BAG, gemSlot);
        return true;
    }
}

/// <summary>The player's gems.</summary>
public sealed class GemInfinity : InfinityBase<GemOneCtrl>;
