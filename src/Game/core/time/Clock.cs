using System.Collections;
using Com.Res;
using Game.Core;
using LuaInterfaces;

namespace Assets.Scripts.Utility;

/// <summary>Asks a public web page for date and time.</summary>
public sealed class Clock
{
    private const int Values = 7;

    /// <summary>What the page said last, in its own order; all 0 before.</summary>
    public int[] netTime { get; } = new int[Values];

    /// <summary>Of the page: a line of its own, then lines "name=value;" with the line end of Windows.</summary>
    public string timeURL { get; set; } = BaseInterface.GetGameConfig("TIME_PAGE", "");

    [ForScripts]
    public void Get() => Man.Coroutine.StartCoroutine(GetTime());

    public IEnumerator GetTime()
    {
        Debug.Log("Start get web time");
        string? page = null;
        Loader.Instance.StartLoad(timeURL, (_, answer) => page = answer.Error.Length == 0 ? answer.Text : "");
        yield return () => page is not null;
        try
        {
            Parse(page!);
        }
        catch (Exception e) when (e is FormatException or OverflowException or ArgumentException)
        {
            Debug.LogException(e);
        }
    }

    /// <summary>Takes over what a page says. A short page says nothing; one with a faulty line as much as stands before it.</summary>
    public void Parse(string page)
    {
        if (StringToolkit.SplitByLine(page) is not { Count: > Values } lines)
            return;
        for (var i = 0; i < Values; i++)
            netTime[i] = StringToolkit.Split(lines[i + 1], StringToolkit.separatorDict) is [_, var value, ..]
                ? int.Parse(value[..^2])
                : throw new FormatException(lines[i + 1]);
        Debug.Log("end get web time");
    }
}
