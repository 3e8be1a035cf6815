namespace Screens.Systems;

/// <summary>Tells what happens to a deleted account, and to whom the player has to write. Buttons copy the addresses.</summary>
[Window(WindowID.WindowID_WenXinTiShiUI, "WenXinTiShiPanel")]
public sealed partial class WenXinTiShiUICtrl : MediatorCtrlBase
{
    private const int ContactsRow = 10092;

    private static readonly string[] names = ["客服QQ：%s1", "客服QQ群：%s1"];

    [View] private Label TitleText = null!, DescText = null!, LineText = null!,
        LineText2 = null!, CopyBtnText = null!, CopyBtnText2 = null!;
    [View] private ButtonCtrl CloseBtn = null!, CopyButton = null!, CopyButton2 = null!;
    [View] private SceneObject LineParent = null!, LineParent2 = null!;

    public override void OnLanguageChange()
    {
        TitleText.Text = Text("注销账号");
        DescText.Text = Text("注销账号文字描述");
        ResetCopyButtons();
    }

    /// <summary>Whom the player can write to: 0 for the support, 1 for a group; null where there is none.</summary>
    public static string? ContactOf(int key) =>
        Save.GetTableRowData("Config_config", ContactsRow)?.GetSubDBC("Value2", key)?.StrValue?.Replace("\"", "");

    public static void CopyToClipboard(string text)
    {
        Singletons.Get<Input>().WriteClipboard(text.Replace("\"", ""));
        Debug.Log($"{text} 已经复制到剪切板了！你可以右键粘贴！");
    }

    protected override void OnInit()
    {
        ClosePanelAction = CloseBtn.onClick = static () => WindowUI.CloseWindow(WindowID.WindowID_WenXinTiShiUI);
        CopyButton.onClick = () => Copy(key: 0, CopyBtnText);
        CopyButton2.onClick = () => Copy(key: 1, CopyBtnText2);
    }

    protected override void OnOpen()
    {
        ResetCopyButtons();
        ShowLine(key: 0, LineParent, LineText);
        ShowLine(key: 1, LineParent2, LineText2);

        static void ShowLine(int key, SceneObject line, Label label)
        {
            var contact = ContactOf(key);
            line.SetActive(contact is not null);
            label.Text = Text(names[key], contact ?? "");
        }
    }

    private void ResetCopyButtons() => CopyBtnText.Text = CopyBtnText2.Text = Text("复制");

    /// <summary>Copies an address. The button then says so, since the player cannot see the clipboard.</summary>
    private static void Copy(int key, Label button)
    {
        if (ContactOf(key) is not { } contact)
            return;
        CopyToClipboard(contact);
        button.Text = Text("已复制");
    }
}
