/*
 * Checks that EventBox calls the handlers of an event in the order of their places, even when a
 * handler changes the list during the call.
 */
using ClientLogic.Common;

namespace Logic.Tests;

public sealed class EventBoxTests
{
    [Fact]
    public void Handlers_may_come_and_go_while_they_are_told()
    {
        var box = new EventBox(2);
        var heard = "";
        box.AddEventHandler(1, (_, _, _, _) =>
        {
            heard += "a";
            // This takes out b before its turn, which frees the place that c then gets.
            box.RemoveEventHandler(1, 1);
            box.AddEventHandler(1, (_, _, _, _) => heard += "c");
            box.AddEventHandler(1, (_, _, _, _) => heard += "d");
        });
        box.AddEventHandler(1, (_, _, _, _) => heard += "b");
        box.DoDevent(1);
        // The freed place is taken at once, a new place waits for the next time.
        Assert.Equal("ac", heard);
        // A box of two knows the events 0 and 1, so adding to 2 gives -1 and raising it does
        // nothing.
        Assert.Equal(-1, box.AddEventHandler(2, (_, _, _, _) => { }));
        box.DoDevent(2);
    }

    [Theory]
    [InlineData(-1, "ab")]
    [InlineData(0, "b")]
    [InlineData(1, "a")]
    [InlineData(2, "ab")]
    public void Only_a_handler_that_is_there_is_removed(int index, string left)
    {
        var box = new EventBox(1);
        var heard = "";
        box.AddEventHandler(0, (_, _, _, _) => heard += "a");
        box.AddEventHandler(0, (_, _, _, _) => heard += "b");
        // Two handlers have the indexes 0 and 1; -1 and 2 must leave both.
        box.RemoveEventHandlerByIndex(0, index);
        box.DoDevent(0);
        Assert.Equal(left, heard);
    }
}
