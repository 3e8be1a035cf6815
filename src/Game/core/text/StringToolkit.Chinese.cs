using System.Text;

namespace Game.Core;

/// <summary>Asks whether texts can be written in the Chinese code pages that partners' systems use.</summary>
public sealed partial class StringToolkit
{
    private static readonly Encoding gb2312 = CodePage("gb2312");
    private static readonly Encoding gbk = CodePage("GBK");
    private static readonly Encoding big5 = CodePage("Big5");

    public bool IsChineseLetter(string input, int index) => input.Length > 0 && char.ConvertToUtf32(input, index) is >= 0x4E00 and <= 0x9FFF;

    public bool IsChina(string s) => s.Any(c => c >= 128);

    public bool WordsIScn(string words) => words.Any(c => gb2312.GetByteCount([c]) == 2);

    public bool IsGBCode(string word) => gb2312.GetBytes(word) is [>= 0xB0 and <= 0xF7, >= 0xA0 and <= 0xFE, ..];

    public bool IsGBKCode(string word) => gbk.GetBytes(word) is [>= 0x81 and <= 0xFE, >= 0x40 and <= 0xFE, ..];

    public bool IsBig5Code(string word) => big5.GetBytes(word) is [>= 0x81 and <= 0xFE, >= 0x40 and <= 0x7E or >= 0xA1 and <= 0xFE, ..];

    public bool IsOnlyContainsChinese(string s) => s.All(c => IsGBCode(c.ToString()) || IsGBKCode(c.ToString()));

    private static Encoding CodePage(string name)
    {
        Encoding.RegisterProvider(CodePagesEncodingProvider.Instance);
        return Encoding.GetEncoding(name);
    }
}
