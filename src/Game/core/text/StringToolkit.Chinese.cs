using System.Text;

namespace Game.Core;

/// <summary>Asks whether texts can be written in the Chinese code pages that partners' systems use.</summary>
public sealed partial class StringToolkit
{
    private static readonly Encoding gb2312 = CodePage("gb2312");
    private static readonly Encoding gbk = CodePage("GBK");
    private static readonly Encoding big5 = CodePage("Big5");

    private static Encoding CodePage(string name)
    {
        Encoding.RegisterProvider(CodePagesEncodingProvider.Instance);
        return Encoding.GetEncoding(name);
    }
}
