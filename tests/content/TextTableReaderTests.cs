/*
 * Feeds small files to TextTableReader and compares each record, with its expected fields joined
 * by "|", until ReadRecord returns null at the end.
 */
using System.Text;
using Moonforge.Content;

namespace Moonforge.Tests.Content;

public class TextTableReaderTests
{
    /// <summary>
    /// A comma at the end adds no field, but a quoted empty one does. Blank lines between records
    /// are skipped, while inside quotes a carriage return and a line feed become two line breaks.
    /// Text in front of a quote in the same field is lost.
    /// </summary>
    [Theory]
    [InlineData("a,b\nc,d", "a|b", "c|d")]
    [InlineData("a, b ,", "a| b ")]
    [InlineData("a,\"\"", "a|")]
    [InlineData("\r\n\n\ta,b\r\n\r\nc,d\n", "a|b", "c|d")]
    [InlineData("a,\"b,c\",d", "a|b,c|d")]
    [InlineData("a,\"say \"\"hi\"\"\"", "a|say \"hi\"")]
    [InlineData("a,\"one\ntwo\",b", "a|one\ntwo|b")]
    [InlineData("a,\"one\r\ntwo\"", "a|one\n\ntwo")]
    [InlineData("a,one\\ntwo", "a|one\ntwo")]
    [InlineData("a,dropped\"kept\"", "a|kept")]
    [InlineData("", new string[0])]
    public void Reads_records(string file, params string[] records)
    {
        var reader = new TextTableReader(Encoding.UTF8.GetBytes(file));
        foreach (var record in records)
            Assert.Equal(record.Split('|'), reader.ReadRecord());
        Assert.Null(reader.ReadRecord());
    }
}
