using ClientLogic.GameCommon;
using OpenType = Game.Ui.GemUIModuleProxy.OpenType;

namespace Screens.Equipment;

/// <summary>A gem in the list, with a button that sets it into a socket or merges it with others.</summary>
public sealed partial class GemOneCtrl : Component
{
    private const float UsualTextHeight = 140, HeightMargin = 20;

    [View] private Image BgImg = null!, gem_Icon = null!, Quality = null!;
    [View] private Label Num_Text = null!, Text_Name = null!, Text_Attr = null!, Button_Text = null!;
    [View] private ButtonCtrl Com_Button = null!;

    private LocalSave.EquipOne? gem, equipment;
    private int socket;
    private OpenType openType;
    private ItemCompound? recipe;
    private float usualHeight;

    /// <summary>How much higher than usual the cell has to be for a text of this height.</summary>
    public static float ExtraHeight(float textHeight) => textHeight > UsualTextHeight ? textHeight - UsualTextHeight + HeightMargin : 0;

    public static string Describe(LocalSave.EquipOne gem, OpenType type, int placeKind)
    {
        if (gem.data is { } row && GemTexts.IsBright(row))
            return GemTexts.DescribeBright(row);
        return string.Join('\n', type == OpenType.eNormal
            ? Tables.Gem_gem.GetGemAttributes(gem.EquipID, placeKind, showTitle: true)
            : Tables.Gem_gem.GetGemAttributes2(gem.EquipID));
    }

    public void Init(int socket, LocalSave.EquipOne gem, LocalSave.EquipOne? equipData, OpenType openType, int placeKind)
    {
        this.socket = socket;
        this.gem = gem;
        equipment = equipData;
        this.openType = openType;
        var combines = openType == OpenType.eCompose;
        recipe = combines ? Tables.ItemCompound.GetValueByMatID(gem.EquipID) : null;
        Text_Name.Text = gem.NameString;
        gem.GetIcon(gem_Icon);
        SpriteManager.GetCharUI($"CharUI_Quality{gem.Quality}", Quality);
        Num_Text.SceneObject.SetActive(combines);
        Num_Text.Text = $"x{gem.Count}";
        Button_Text.Text = Text(combines ? "合成" : "镶嵌");
        var hasEnough = recipe is { MaterialNum: > 0 and var needed } && gem.Count >= needed;
        Com_Button.SetEnable(!combines || hasEnough);
        Text_Attr.Text = Describe(gem, openType, placeKind) is { Length: > 0 } text ? text : Text("可镶嵌宝石");
        Text_Attr.Rect.Size = Text_Attr.Rect.Size with { Y = MathF.Max(UsualTextHeight, Text_Attr.PreferredHeight) };
        BgImg.Rect.Size = BgImg.Rect.Size with { Y = usualHeight + ExtraHeight(Text_Attr.PreferredHeight) };
    }

    protected override void Awake()
    {
        usualHeight = BgImg.Rect.Size.Y;
        Com_Button.onClick = () =>
        {
            var isRequested = openType == OpenType.eCompose ? CombineGems() : InsertGem();
            if (isRequested)
                WindowUI.CloseWindow(WindowID.WindowID_GemPanel);
        };
    }

    /// <summary>Asks the server to merge gems like this one into a greater one.</summary>
    /// <returns>Whether the request was sent.</returns>
    private bool CombineGems()
    {
        if (recipe is null)
            return false;
        Save.base_lg.Item_ItemCompound(recipe.MainItemID);
        return true;
    }

    /// <summary>Asks the server to put the gem into the socket.</summary>
    /// <returns>Whether the request was sent.</returns>
    private bool InsertGem()
    {
        if (this.gem is not { } gem || equipment?.DItemData?.Place() is not { Slot: >= 0 } place)
            return false;
        var gemSlot = Save.mEquip.equipbag_box.GetPosNum(gem.ItemGUID);
        if (gemSlot < 0)
            return false;
        Save.base_lg.Item_ItemSlotInset(place.Box, place.Slot, socket, (int)ITEM_BOX_TYPE.IB_BAG, gemSlot);
        return true;
    }
}

/// <summary>The list of the player's gems.</summary>
public sealed class GemInfinity : InfinityBase<GemOneCtrl>;
