namespace Screens.Account;

/// <summary>An outfit in the list of those that the player can wear in a season. Some outfits come for both bodies.</summary>
public sealed partial class SelectFashionOne : Component
{
    private const byte Man = 0;
    private const byte Woman = 1;
    private const byte UnsetBody = 255;

    [View] private Button mButton = null!, ManBtn = null!, WoManBtn = null!;
    [View] private Image mIconImg = null!;
    [View] private SceneObject mCkeckObj = null!, ManSelectObj = null!, WoManSelectObj = null!;
    [View] private Label ManBtnText = null!, WoManBtnText = null!, LevelNumText = null!;

    private int fashionID = -1;
    private byte chosenBody;

    /// <summary>Called with the id of the outfit and the body when the player chooses them.</summary>
    public Action<int, byte>? mClickCall { get; set; }

    public void InitData(int id, int levelNum)
    {
        fashionID = id;
        if (Tables.Fashion_fashion.GetBeanById(id) is { } row)
        {
            SpriteManager.GetEquip(row.Icon ?? "", mIconImg);
            var hasBoth = row.CharID.Count > 1;
            ManBtn.SceneObject.SetActive(hasBoth);
            WoManBtn.SceneObject.SetActive(hasBoth);
            ShowBody(hasBoth ? GetUseFasionParam() : Man);
            LevelNumText.Text = Text("等级：%s1", levelNum);
        }

        OnLanguageChange();
    }

    public void SetCheckShow(int selectID) => mCkeckObj.SetActive(selectID == fashionID);

    /// <summary>The body that the player chose for this outfit.</summary>
    public byte GetUseFasionParam()
    {
        var worn = LogicClient.GetSingleton().GetMainPlayer().GetGameRunData().FashionBox;
        var hasChosen = worn.UseFashionID == fashionID && worn.UseFasionParam != UnsetBody;
        return hasChosen ? worn.UseFasionParam : Man;
    }

    public void OnLanguageChange()
    {
        ManBtnText.Text = Text("男");
        WoManBtnText.Text = Text("女");
    }

    [ForScripts]
    public void OnClose()
    {
        // There is nothing to clean up.
    }

    protected override void Awake()
    {
        mCkeckObj.SetActive(false);
        ManBtn.SceneObject.SetActive(false);
        WoManBtn.SceneObject.SetActive(false);
        mButton.Click = () =>
        {
            SoundManager.Instance?.PlayUI(Sounds.Button);
            ReportChoice();
        };
        ManBtn.Click = () => Choose(Man);
        WoManBtn.Click = () => Choose(Woman);
    }

    private void Choose(byte body)
    {
        ShowBody(body);
        ReportChoice();
    }

    private void ShowBody(byte body)
    {
        chosenBody = body;
        ManSelectObj.SetActive(body == Man);
        WoManSelectObj.SetActive(body == Woman);
    }

    private void ReportChoice() => mClickCall?.Invoke(fashionID, chosenBody);
}
