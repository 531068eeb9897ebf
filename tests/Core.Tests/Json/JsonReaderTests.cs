/*
 * Gives each text to the static JSON.Parse and compares the outcome with the string that ToString
 * builds from the nodes. The first test fixes what the reader makes of odd but readable texts, the
 * second which texts yield null, and the third which ones raise a FormatException. Numbers and
 * booleans stand in quotes in the expected strings, because values are written back as text.
 */
using Spindrift.Core;

namespace Spindrift.Tests;

public class JsonReaderTests
{
    /// <summary>In the texts, ' stands for ".</summary>
    [Theory]
    [InlineData("{'a':1,'b':'x','c':true}", "{'a':'1', 'b':'x', 'c':'true'}")]
    [InlineData("{'a':{'b':[],'c':{}},'d':[[1],{'e':2}]}", "{'a':{'b':[  ], 'c':{}}, 'd':[ [ '1' ], {'e':'2'} ]}")]
    [InlineData("{'a':null,'b':'null','c':1}", "{'c':'1'}")]
    [InlineData("[null,'null',1]", "[ 'null', 'null', '1' ]")]
    [InlineData("{'':1, ' a ':2, '':{'b':3}}", "{'a':'2'}")]
    [InlineData("{'a':}", "{'a':''}")]
    [InlineData("{a:}", "{}")]
    [InlineData("{'a':1,2}", "{'a':'2'}")]
    [InlineData("{'a':1,'b':2,'a':{}}", "{'a':{}, 'b':'2'}")]
    [InlineData("{'a':[1,2}", "{'a':[ '1', '2' ]}")]
    [InlineData("{'a':{'b':1", "{}")]
    [InlineData("{'a':{'b':1,'c':2", "{'b':'1'}")]
    [InlineData("x [1,2] x", "[ '1', '2' ]")]
    [InlineData("[1] x, {'b':2}", "{'b':'2'}")]
    [InlineData("[1] x,", "[ '1', 'x' ]")]
    [InlineData("[1,2,]", "[ '1', '2' ]")]
    [InlineData("['',,'']", "[ '', '' ]")]
    [InlineData("[tr ue,'x'y,'a''b'c]", "[ 'true', 'xy', 'abc' ]")]
    [InlineData("[-1.5e+3 , a*b]", "[ '-1.5e+3', 'a*b' ]")]
    [InlineData("['a\nb\r\nc\td']", "[ 'abc\\td' ]")]
    [InlineData("[\n// one, two\n1, /* 3, ] */ 2]", "[ '1', '2' ]")]
    [InlineData("['//x','http://a/b',a/*,*/b,1 // 2\n]", "[ '//x', 'http://a/b', 'ab', '1//2' ]")]
    [InlineData("[/* '*/'a'/**/]", "[ 'a' ]")]
    [InlineData("[// x \\\n 1,\n2]", "[ '2' ]")]
    [InlineData("['\\u0041\\u00e9\\uxyzw\\q\\/\\\\\\n\\'']", "[ 'Aéq/\\\\\\n\\'' ]")]
    [InlineData("[a\\nb]", "[ 'ab' ]")]
    public void A_text_is_read_leniently(string text, string expected)
    {
        // Both strings get their real quotes here. A text that ends inside an object gives the
        // innermost object with just the pairs that a comma has closed: of {'a':{'b':1,'c':2 only
        // 'b' is left, because nothing ended 'c'.
        Assert.Equal(expected.Replace('\'', '"'), JSON.Parse(text.Replace('\'', '"'))!.ToString());
    }

    /// <summary>
    /// No bracket means no node at all, not an empty one. The pattern "is null" is used because it
    /// bypasses any overloaded == of the node class.
    /// </summary>
    [Theory]
    [InlineData("")]
    [InlineData("42")]
    [InlineData("\"word\"")]
    public void A_text_without_brackets_holds_nothing(string text) => Assert.True(JSON.Parse(text) is null);

    [Theory]
    [InlineData("}", "JSON Parse: Too many closing brackets")]
    [InlineData("[1]]", "JSON Parse: Too many closing brackets")]
    [InlineData("[\"a", "JSON Parse: Quotation marks seems to be messed up.")]
    [InlineData("[\"a\\", null)]
    [InlineData("[\"\\u12", null)]
    [InlineData("c2F2ZQ/", null)]
    [InlineData("[/* *", null)]
    public void A_broken_text_is_refused(string text, string? message)
    {
        var e = Assert.Throws<FormatException>(() => JSON.Parse(text));
        // A row with a null message fixes only the type of the exception.
        if (message != null) Assert.Equal(message, e.Message);
        // A good text has to be read correctly right after the refused one, so a failure may leave
        // nothing behind for the next call.
        Assert.Equal("[ \"1\" ]", JSON.Parse("[1]")!.ToString());
    }
}
