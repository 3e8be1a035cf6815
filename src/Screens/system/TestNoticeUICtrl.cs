namespace Screens.Systems;

/// <summary>Shows how a long text looks in each language.</summary>
[Window(WindowID.WindowID_TestNotice, "TestNoticeUIPanel")]
public sealed class TestNoticeUICtrl() : ReadingUICtrl(WindowID.WindowID_TestNotice)
{
    protected override void OnOpen() => Show(Text("common_notice"), Text("mail_first_test"));
}
