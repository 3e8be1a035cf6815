namespace Screens.Systems;

/// <summary>What becomes of a deleted account, and whom to write to for it. A touch copies an address.</summary>
public sealed partial class WenXinTiShiUICtrl : MediatorCtrlBase
{
    private const int Contacts = 10092;

    private static readonly string[] Names = ["客服QQ：%s1", "客服QQ群：%s1"];

    [View] private Label TitleText = null!, DescText = null!, LineText = null!, LineText2 = null!, CopyBtnText = null!, CopyBtnText2 = null!;
    [View] private ButtonCtrl CloseBtn = null!, CopyButton = null!, CopyButton2 = null!;
    [View] private SceneObject LineParent = null!, LineParent2 = null!;

    public override void OnLanguageChange()
    {
        (TitleText.Text, DescText.Text) = (Text("注销账号"), Text("注销账号文字描述"));
        CopyBtnText.Text = CopyBtnText2.Text = Text("复制");
    }

    public static void CopyToClipboard(string text)
    {
        Singletons.Get<Input>().WriteClipboard(text.Replace("\"", ""));
        Debug.Log($"{text} 已经复制到剪切板了！你可以右键粘贴！");
    }

    protected override void OnInit()
    {
        ClosePanelAction = CloseBtn.onClick = static () => WindowUI.CloseWindow(WindowID.WindowID_WenXinTiShiUI);
        CopyButton.onClick = static () => Copy(0);
        CopyButton2.onClick = static () => Copy(1);
    }

    protected override void OnOpen()
    {
        foreach (var (key, (line, label)) in new[] { (LineParent, LineText), (LineParent2, LineText2) }.Index())
        {
            var contact = Contact(key);
            line.SetActive(contact is not null);
            label.Text = Text(Names[key], contact?.Replace("\"", "") ?? "");
        }
    }

    private static string? Contact(int key) => LocalSave.Instance.GetTableRowData("Config_config", Contacts)?.GetSubDBC("Value2", key)?.StrValue;

    private static void Copy(int key)
    {
        if (Contact(key) is { } contact)
            CopyToClipboard(contact);
    }
}
