/**
 * Defines `CorvelExt` in a page. On a phone the app runs it after every load; a page in a browser's frame must
 * bring it along, and posts to the window around it.
 */
export const PAGE_OBJECT_SCRIPT = `(function () {
  function post(message) {
    var text = JSON.stringify(message);
    if (window.ReactNativeWebView) window.ReactNativeWebView.postMessage(text);
    else window.parent.postMessage(text, '*');
  }
  function houseCommand(command) {
    return function (houseGuid, agentGuid) {
      post({ houseGuid: houseGuid, agentGuid: agentGuid, command: command });
    };
  }
  function pageCommand(command) {
    return function (pageParams) {
      post({ command: command, pageParams: pageParams });
    };
  }
  window.CorvelExt = {
    pushSellHouse: houseCommand('push_sell_house'),
    pushRentHouse: houseCommand('push_rent_house'),
    pushNewHouse: houseCommand('push_new_house'),
    pushArticleDetail: function (articleguid, agentguid) {
      post({ articleguid: articleguid, agentguid: agentguid, command: 'push_article_detail' });
    },
    pushPage: pageCommand('push_page'),
    pushHomePage: pageCommand('push_home_page')
  };
})();
true;`;
